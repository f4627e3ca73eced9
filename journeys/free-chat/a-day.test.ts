/*
 * Plays a learner's day in the free chat on one page: practice aloud and in writing, captions,
 * topic cards, a new chat, and then the next day with a broken connection. `talkative` fills the
 * backend with a history before anybody signs in, and `freeChat` turns the page into the gestures
 * and readings the test is written in. Most checks compare the text of the history before and
 * after a reload or a switch, so each step builds on the conversation left by the last.
 */
import { randomUUID } from "node:crypto";
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { chattingLearner, knowsApp } from "../../backend/free-chat/chatting-learner.fixture";
import { openStage, type Stage, signIn, takePicture } from "../stage";

const day = 86_400_000;

/** A learner whose talk of today fills more than a page and ends with a mistake to practise; they like a fast coach. */
async function talkative({ backend }: Stage) {
  const { email, ask, state } = await chattingLearner(backend);
  knowsApp(backend, { email });
  await ask("languages", { nativeLanguage: "zh", targetLanguage: "en" });
  await ask("preferences", { speed: 1.5 });
  const say = (user: string) =>
    ask("chat2/realtime-log", { sessionId: state.sessionId, requestId: randomUUID(), user, assistant: "I see." });
  // The turns are awaited one by one, so message 1 is the oldest and the mistake about the soup,
  // logged after the loop, is the latest thing said.
  for (let turn = 1; turn <= 30; turn++) await say(`This is message ${turn}.`);
  await say("My sister like soup.");
  return { email, password: "correct horse" };
}

/** What a learner does in the free chat, and sees. */
function freeChat(page: Page) {
  // Playwright ignores `exact` when the name is a regular expression, so both kinds of name can go
  // through here.
  const button = (name: string | RegExp) => page.getByRole("button", { name, exact: true });
  const history = page.getByLabel("Free chat history");
  const field = page.getByLabel("Free chat message");
  /** The coach has answered, and the learner can write again. */
  const answered = () => field.and(page.locator(":not([readonly])")).waitFor();
  // An `aria-disabled` button is still visible, and waiting for it alone would succeed too early.
  // With the second condition, waiting for `talk` means waiting until the coach can be spoken to.
  const talk = button("Hold to talk").and(page.locator(":not([aria-disabled=true])"));
  const choose = async (entry: string) => {
    await button(/^More/).click();
    await button(entry).click();
  };
  return {
    button,
    field,
    answered,
    talk,
    reads: () => history.innerText(),
    sees: (text: string) => history.getByText(text).last().waitFor(),
    // Made to be polled: each call scrolls up another 1000 pixels and reads again, until the
    // wanted row has been drawn. The hover comes first because the wheel turns whatever lies under
    // the pointer.
    async readsUp() {
      await history.hover();
      await page.mouse.wheel(0, -1000);
      return history.innerText();
    },
    choose,
    async toggleCaptions() {
      await choose("Chat settings");
      await page.getByRole("switch", { name: "Toggle native captions" }).click();
      await button("Close chat settings").click();
      await page.locator("[aria-modal]").waitFor({ state: "detached" });
    },
    /** Says what the ears of the stage hear next. */
    async say() {
      const { x, y } = (await talk.boundingBox())!;
      await page.mouse.move(x + 40, y + 20);
      // Pressing and releasing are separate steps because the button works by being held. The
      // release waits until the page says it is listening, plus half a second for something to be
      // heard.
      await page.mouse.down();
      await button("Listening, release to send").waitFor();
      await page.waitForTimeout(500);
      await page.mouse.up();
    },
    async write(text: string) {
      await field.fill(text);
      await button("Send message").click();
      await answered();
    },
  };
}

test("a learner talks and types through a whole day, and into the next", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await talkative(stage));
  const { button, field, answered, talk, reads, readsUp, sees, choose, toggleCaptions, say, write } = freeChat(page);

  // The coach invites to practise. That begins aloud, goes on in writing, and survives a reload.
  await sees("Shall we practice it?");
  // One entry for each time `say` is called in this test: the first right below, the second in the
  // new chat.
  stage.ears.words = ["Yes, let's practise.", "I like to eat at home."];
  await say();
  await sees("Now it's your turn: say the better sentence.");
  await button("Use keyboard").click();
  await write("My sister likes soup.");
  await sees("Exactly right!");
  // The list draws a few rows more or less above what can be seen.
  const end = async () => (await reads()).slice(-400);
  const practising = await end();
  await page.reload();
  await expect.poll(end).toBe(practising);
  await button("Use keyboard").click();
  await write("My brother plays chess.");
  await button(/^Your practice/).click();
  await sees("Used independently");

  await toggleCaptions();
  await sees("要练一练吗？");
  await takePicture(page, "free-chat-practice");
  await button("Load earlier messages").click();
  // The full stop matters: "This is message 1" would also be found in messages 10 to 19, which can
  // be on the page without the oldest one.
  await expect.poll(readsUp).toContain("This is message 1.");
  await toggleCaptions();
  // This learner's captions are Chinese, so with captions off no Han character may be left in the
  // history.
  await expect.poll(reads).not.toMatch(/\p{Script=Han}/u);

  // Subjects to talk about: left aside the first time, taken the second time.
  const subjects = button(/^Topic/);
  await write("What can we talk about?");
  await subjects.first().waitFor();
  await takePicture(page, "free-chat-cards");
  await button("Keep chatting").click();
  await subjects.first().waitFor({ state: "detached" });
  await write("What can we talk about?");
  // The reload comes before the choice, so the cards have to survive it to be pressed.
  await page.reload();
  await subjects.first().click();
  await subjects.first().waitFor({ state: "detached" });

  await choose("New chat");
  await expect.poll(reads).not.toContain("What can we talk about?");
  await talk.waitFor();
  const greeting = await reads();
  await say();
  await expect.poll(reads).not.toBe(greeting);
  // The coach has hardly begun to answer.
  const [words = ""] = (await reads()).slice(greeting.length).trim().split("\n");
  await page.reload();
  await sees(words);
  await talk.waitFor();
  await button("Use keyboard").click();
  await write("I like to cook for my friends.");
  const said = await reads();
  // With the `g` flag, `match` lists every occurrence, so a message shown twice fails here, and so
  // does a missing one, for which it gives null.
  expect(said.match(/I like to cook/g)).toHaveLength(1);
  await page.reload();
  await expect.poll(reads).toBe(said);
  expect(stage.complaints).toEqual([]);

  await button("Use keyboard").click();
  // Only the backend's clock moves on. The page learns of the new day by the message it sends
  // next, and yesterday's talk then leaves the history.
  stage.backend.clock.advance(day);
  await write("Good morning!");
  await expect.poll(reads).not.toContain("I like to cook");
  await page.context().setOffline(true);
  await write("I slept well.");
  await button("Retry pending message").waitFor();
  // A message that couldn't be sent stays in the field, so the learner doesn't have to type it
  // again.
  expect(await field.inputValue()).toBe("I slept well.");
  await page.context().setOffline(false);
  await button("Retry pending message").click();
  await button("Retry pending message").waitFor({ state: "detached" });
  await answered();
  const morning = await reads();
  // The retry must deliver the message without doubling it, and the one sent before the connection
  // broke must still be there once.
  for (const text of [/Good morning!/g, /I slept well\./g]) expect(morning.match(text)).toHaveLength(1);
});
