import { randomUUID } from "node:crypto";
import { afterAll, beforeEach, expect, test } from "vitest";
import { pause } from "../../src/common/pause";
import { FREE_CHAT_DUE_REVIEW_REQUEST } from "../../src/learning/review/review-records";
import { workFor } from "../accounts/work-for";
import { createBackend } from "../backend";
import { wentOwnWay } from "../coach/memory";
import { sessionOf } from "../free-chat/chat-sessions";
import { type ChattingLearner, chattingLearner } from "../free-chat/chatting-learner.fixture";
import { freeChatScript } from "../voice/free-chat-script";
import { Browsers } from "./browsers";
import { lentMind } from "./lent-mind";
import { type OwnModel, putOwnModel } from "./own-model.fixture";
import { PageWork } from "./page/page-work";
import type { FromPage, ToPage } from "./wire";

putOwnModel();
const { ownModel: model } = globalThis as unknown as { ownModel: OwnModel };
const { answers } = model;

const printed: string[] = [];
const browsers = new Browsers((line) => printed.push(line));
const backend = createBackend({ mind: lentMind(browsers) });
afterAll(() => backend.close());

/** Opens the app in a browser with a model. What it is asked reaches it as late as `busy` says. */
function openPage(busy = Promise.resolve()) {
  const tell = (message: FromPage) => browsers.hear(page, JSON.parse(JSON.stringify(message)));
  const work = new PageWork({ tell, translate: async () => [] });
  const page = browsers.open("at home", async (message: ToPage) => {
    await busy;
    if (isOpen) work.hear(JSON.parse(JSON.stringify(message)));
  });
  let isOpen = true;
  tell({ type: "lends", writes: ["en"], translator: false });
  return {
    close() {
      isOpen = false;
      work.stop();
      browsers.close(page);
    },
  };
}

/** The script goes on with its questions about food. */
const scripted = /(eat|restaurants?|cook)\b.*\?$/;

let learner: ChattingLearner;
beforeEach(async () => {
  model.answers = answers;
  model.read.length = 0;
  learner = await chattingLearner(backend);
  browsers.signedIn("at home", { owner: learner.email, signIn: learner.email });
});

/** The model writes `words` to what is typed, and leaves all else as empty as it can be. */
const writes = (words: () => string) => {
  model.answers = (messages, schema) =>
    schema && "wish" in (schema.properties as object)
      ? JSON.stringify({ wish: "none", about: "", invites: true, words: words() })
      : answers(messages, schema);
};

test("a model that a page lends answers, and reads only what is new, however long the talk", async () => {
  expect(await learner.say("I ate soup.")).toMatch(scripted);
  const page = openPage();
  let count = 0;
  writes(() => `${++count}${", and that sounds lovely".repeat(12)}`);
  const letters = [];
  for (let message = 1; message <= 32; message++) {
    model.read.length = 0;
    if (message === 20) {
      // The coach greets whoever comes back.
      backend.clock.advance(40 * 60_000);
      await learner.visit();
    }
    expect(await learner.say(`${message}${" and we went to the market".repeat(9)}`)).toContain(`${count}, `);
    letters.push(model.read.reduce((sum, read) => sum + read.letters, 0));
  }
  // What the coach brings up now and then is new, too, and so is what there is to tell of it in the next answer.
  expect(Math.max(...letters.slice(1))).toBeLessThan(1200);
  expect(letters.slice(1).filter((count) => count > 1000).length).toBeLessThan(letters.length / 3);
  page.close();
});

test.each([
  ["is silent", () => new Promise<string>(() => {}), "No answer came in time"],
  ["has no end", () => `{"wish":"none","about":"","words":"${"la ".repeat(2000)}`, "The answer had no end"],
  ["breaks down", () => Promise.reject(new Error("It has crashed")), "Error: It has crashed"],
])(
  "the script answers where a model %s, and after three times its page rests until it is opened again",
  async (_how, fails, why) => {
    let page = openPage();
    browsers.lentTo(learner.email).silence = 100;
    let asked = 0;
    model.answers = (_, schema) => {
      if (schema && "mistakes" in (schema.properties as object)) return '{"mistakes":[]}';
      asked++;
      return fails();
    };
    for (let message = 0; message < 4; message++) {
      expect(await learner.say("I ate soup.")).toMatch(scripted);
      // A search has more time.
      const search = { awaited: AbortSignal.abort(), madeRoom: 0 };
      await workFor.run(learner.email, () =>
        backend.mind.findMistakes?.([{ said: "I ate soup." }], { explain: "", search }),
      );
    }
    expect(asked).toBe(3);
    expect(printed.at(-1)).toContain(`until you reload the page: ${why}`);
    page.close();
    page = openPage();
    writes(() => "Soup!");
    expect(await learner.say("I ate soup.")).toBe("Soup!");
    page.close();
  },
);

test("an answer that the browser takes for harmful is asked for once, and the next question gets one", async () => {
  const page = openPage();
  let asked = 0;
  model.answers = () => {
    asked++;
    return Promise.reject(new DOMException("The output was filtered", "NotReadableError"));
  };
  for (let message = 1; message <= 3; message++) {
    expect(await learner.say("I ate soup.")).toMatch(scripted);
    expect(asked).toBe(message);
  }
  writes(() => "Soup!");
  model.read.length = 0;
  expect(await learner.say("I ate soup.")).toBe("Soup!");
  // Nothing was forgotten, either.
  expect(model.read.reduce((sum, { letters }) => sum + letters, 0)).toBeLessThan(300);
  page.close();
});

test("where model and script take turns, each takes up the talk where the other has left it, also aloud", async () => {
  const page = openPage();
  const { email, state } = learner;
  const { sessionId } = state;
  const hears = (user: string, assistant: string) =>
    learner.ask("chat2/realtime-log", { sessionId, requestId: randomUUID(), user, assistant });
  const isAtItsQuestion = () => !wentOwnWay(sessionOf(backend, email, sessionId).notes.coach);
  const reply = freeChatScript(backend, email, sessionId).turn("I ate soup.").coach({});
  await hears("I ate soup.", `Soup … ${reply}`);
  expect(isAtItsQuestion()).toBe(true);
  model.answers = () => Promise.reject(new Error("It has crashed"));
  expect(await learner.say("With my family.")).toMatch(scripted);
  await hears("At home.", "Is your kitchen big?");
  expect(isAtItsQuestion()).toBe(false);
  page.close();
});

test("where the model can't look for mistakes, the learner practises those that the rules see, and is judged at once", async () => {
  const page = openPage();
  model.answers = (messages, schema) =>
    schema && "mistakes" in (schema.properties as object)
      ? Promise.reject(new Error("It has crashed"))
      : answers(messages, schema);
  for (let message = 0; message < 20; message++)
    await learner.say(`${message}${" and we went to the market".repeat(15)}`);
  await learner.say("My mother cook very good.");
  const [requestId, { sessionId }] = [randomUUID(), learner.state];
  expect(await learner.say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId)).toBeUndefined();
  while ("pending" in (await learner.ask("chat2/review-context", { sessionId, requestId })));
  model.read.length = 0;
  const isRead = new Promise<void>((resolve) => {
    model.hasRead = async (messages) => {
      if (messages.some(({ content }) => content.startsWith("My mother cook"))) resolve();
    };
  });
  expect(await learner.say(FREE_CHAT_DUE_REVIEW_REQUEST, requestId)).toMatch(/^You said: "My mother cook very good\."/);
  // The model reads the end of the talk while the learner thinks.
  await isRead;
  const appended = model.read.filter(({ by }) => by === "append");
  expect(appended.reduce((sum, { letters }) => sum + letters, 0)).toBeLessThan(6000);
  model.read.length = 0;
  await learner.say("My mother cooks very well.");
  expect(model.read.reduce((sum, { letters }) => sum + letters, 0)).toBeLessThan(1500);
  page.close();
});

test("a question whose page is closed waits for the next one, and is answered once", async () => {
  const pagesBefore = openPage();
  let asked = 0;
  model.answers = () => {
    asked++;
    return new Promise(() => {});
  };
  const answer = learner.say("I ate soup.");
  await expect.poll(() => asked).toBe(1);
  pagesBefore.close();
  writes(() => "Soup!");
  // A page takes a while to load.
  await pause(50);
  const page = openPage();
  expect(await answer).toBe("Soup!");
  expect(learner.state.messages.filter(({ content }) => content === "I ate soup.")).toHaveLength(1);
  page.close();
});

test("a page that is too busy to hear a question at once, such as while it loads, answers it all the same", async () => {
  const page = openPage(pause(2500));
  writes(() => "Soup!");
  expect(await learner.say("I ate soup.")).toBe("Soup!");
  page.close();
});
