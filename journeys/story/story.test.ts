/*
 * Follows one learner through stories reached in two ways, from a chat message and from the story
 * chooser. What the page says is checked by text, and that it really sounds is checked through the
 * `narration` player that `followNarration` exposes. The steps build on each other: the part
 * reached before a reload is the one expected after it.
 */
import { expect, test } from "vitest";
import { chattingLearner } from "../../backend/free-chat/chatting-learner.fixture";
import { button, buttonBelow, openStage, signIn, takePicture } from "../stage";
import { followNarration, loudness } from "./follow-narration";

test("a learner asks the chat for a story, hears it, talks about it, and finds their place in another one again", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  // Comes before signing in, because it reloads the page: its replacement for `Audio` takes effect
  // from a fresh load and must be there before the story makes its player.
  await followNarration(page);
  const { email, ask } = await chattingLearner(stage.backend);
  await ask("languages", { nativeLanguage: "zh", targetLanguage: "en" });
  await ask("preferences", { speed: 1.5 });
  await signIn(page, { email, password: "correct horse" });
  const press = (name: string | RegExp) => button(page, name).click();
  // Old messages and parts can stay on the page, so the last match is awaited; several matches
  // would otherwise be an error.
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();

  await press("Use keyboard");
  await page.getByLabel("Free chat message").fill("Tell me a story about rain, please.");
  await press("Send message");
  await (await buttonBelow(page, /The blue umbrella/)).click();
  await sees("Listening to this part…");
  // The text above could show without any sound. `loudness` gives 0 while the player is paused, so
  // it is asked again until real sound is measured.
  await expect.poll(() => loudness(page)).toBeGreaterThan(0.05);
  await takePicture(page, "story-in-chat");

  // The coach asks about it. Whoever answers isn't hurried on.
  await sees(/Hold to talk anytime/);
  await press("Type");
  await page.getByLabel("Story reply").fill("Where is Mira's umbrella?");
  await press("Send");
  await sees(/The text says/);
  await takePicture(page, "story-talk");
  // After a reply in the talk about part 1, continuing leads on to part 2. Further down, a pause
  // in the middle of part 1 continues with part 1 instead.
  await press(/^Continue story/);
  await sees("Part 2 / 5 · A1");
  await press("‹ Back to Chat");
  await sees("Tell me a story about rain, please.");

  await press(/^More/);
  await press("Story listening");
  await press("Choose a story");
  await (await buttonBelow(page, /The blue umbrella/)).click();
  // The same story had got to part 2 in the chat, yet opened from the chooser it starts at part 1.
  await sees("Part 1 / 5 · A1");
  await sees("Listening to this part…");
  await press("Pause to discuss");
  await button(page, "Hold to talk").waitFor();
  await press(/^Continue story/);
  await sees("Part 1 / 5 · A1");
  await sees(/Hold to talk anytime/);
  // Nobody presses anything between the coach's invitation and this part: a learner who stays
  // silent is taken on.
  await sees("Part 2 / 5 · A1");
  await sees("Listening to this part…");
  await page.reload();
  await press(/^More/);
  await press("Story listening");
  await sees("Part 2 / 5 · A1");
  // The reload cleared `narration`, and it stays undefined until a player begins to load. Until
  // then 0 stands in, which keeps the poll going.
  await expect.poll(() => page.evaluate(() => globalThis.narration?.currentTime ?? 0)).toBeGreaterThan(5);
  await press("Choose a story");
  await (await buttonBelow(page, /The bird that lives/)).click();
  await sees("Part 1 / 4 · A1");
  await sees("Listening to this part…");
  await takePicture(page, "story-listening");

  // This one isn't told at the level of the others there.
  const harder = page.getByRole("radio", { name: /^Story level B1/ });
  await press("Choose a story");
  await harder.click();
  await (await buttonBelow(page, /^Five minutes every Thursday/)).click();
  await sees(/Part 1 .* A2/);
  await press("Choose a story");
  // Opening a story told at A2 must not change the level chosen in the list, which is still B1.
  expect(await harder.isChecked()).toBe(true);
  expect(stage.complaints).toEqual([]);
});
