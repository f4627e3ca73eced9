import { beforeEach, expect, test, vi } from "vitest";
import { type OwnModel, putOwnModel } from "../own-model.fixture";
import type { FromPage, PageQuestion } from "../wire";
import { PageWork } from "./page-work";

putOwnModel();
const { ownModel: model } = globalThis as unknown as { ownModel: OwnModel };
const usual = { ...model };

let told: FromPage[];
let work: PageWork;
beforeEach(() => {
  Object.assign(model, usual, { read: [], open: new Set() });
  told = [];
  work = new PageWork({ tell: (message) => told.push(message), translate: async () => [] });
});

/** The learner and the coach take turns, and the learner's newest message is to be answered. */
const talk = (...said: string[]) =>
  said.map((content, place) => ({ role: (said.length - place) % 2 ? "user" : "assistant", content }) as const);

const question = (rules: string, said = talk("Hello!"), more: Partial<PageQuestion> = {}): PageQuestion => ({
  rules,
  said,
  talk: "chat",
  aside: false,
  ...more,
});

let ids = 0;
function ask(asked: PageQuestion) {
  const id = ++ids;
  work.hear({ type: "ask", id, question: asked });
  return {
    stop: () => work.hear({ type: "stop", id }),
    /** Its answer, or why there is none. */
    end: () =>
      vi.waitFor(() => {
        const mine = told.filter((message) => message.type !== "lends" && message.id === id);
        const last = mine.at(-1);
        if (last?.type === "failed") return last.reason;
        expect(last?.type).toBe("done");
        return mine.map((message) => (message.type === "part" ? message.text : "")).join("");
      }),
  };
}

/** Lets the model read only when the test says so, and notes what it begins to read and what it has read. */
function slowly() {
  const begun: string[] = [];
  const whole: string[] = [];
  let go = () => {};
  model.hasRead = async ([message]) => {
    const { content = "" } = message ?? {};
    begun.push(content);
    await new Promise<void>((resolve) => {
      go = resolve;
    });
    whole.push(content);
  };
  const goOn = async () => {
    const before = begun.length;
    go();
    await vi.waitFor(() => expect(begun.length).toBeGreaterThan(before));
  };
  return { begun, whole, goOn };
}

test("whoever talks comes before all that is read ahead or for a search, which goes on after their answer", async () => {
  const { begun, goOn } = slowly();
  work.hear({ type: "read", question: question("topics") });
  const search = ask(question("mistakes", talk("I goed."), { aside: true, talk: undefined }));
  await vi.waitFor(() => expect(begun).toEqual(["topics"]));
  const answer = ask(question("chat"));
  await vi.waitFor(() => expect(begun).toEqual(["topics", "chat"]));
  await goOn();
  expect(begun.at(-1)).toBe("Hello!");
  model.hasRead = usual.hasRead;
  goOn().catch(() => {});
  expect([await answer.end(), await search.end()]).toEqual(["That is nice.", "That is nice."]);
  model.read.length = 0;
  expect(await ask(question("topics")).end()).toBe("That is nice.");
  expect(model.read).toEqual([{ by: "prompt", letters: 6 }]);
});

test("what was read ahead is still known after another kind of question", async () => {
  for (const rules of ["report", "speak"]) work.hear({ type: "read", question: question(rules) });
  await vi.waitFor(() => expect(model.read).toHaveLength(2));
  await ask(question("write")).end();
  model.read.length = 0;
  for (const rules of ["report", "speak"]) await ask(question(rules)).end();
  expect(model.read.map(({ by }) => by)).toEqual(["prompt", "prompt"]);
});

test("a talk whose question is given up is read to its end all the same, and no session is left over", async () => {
  const { begun, goOn } = slowly();
  const said = talk("I have a dog.", "What is his name?", "Rex.");
  const answer = ask(question("chat", said));
  await vi.waitFor(() => expect(begun).toHaveLength(1));
  await goOn();
  answer.stop();
  model.hasRead = usual.hasRead;
  goOn().catch(() => {});
  await vi.waitFor(() => expect(model.open.size).toBe(2));
  model.read.length = 0;
  expect(await ask(question("chat", said)).end()).toBe("That is nice.");
  expect(model.read).toEqual([{ by: "prompt", letters: 4 }]);

  // One that fails in the middle is ended, too.
  model.hasRead = async ([message]) => {
    if (message?.content === "Rex.") throw new DOMException("It can't go on", "UnknownError");
  };
  expect(await ask(question("chat", [...said, ...talk("How old is he?", "Two.")])).end()).toContain("go on");
  model.hasRead = usual.hasRead;
  await vi.waitFor(() => expect(model.open.size).toBeLessThanOrEqual(2));
});

test.each([
  ["much", 100, ["rules", "6aaaa", "7aaaa", "8aaaa"]],
  ["a little", 250, ["rules", "2aaaa", "3aaaa", "4aaaa", "5aaaa", "6aaaa", "7aaaa", "8aaaa"]],
])(
  "a talk that is %s too long for the model loses its oldest exchanges, never the rules",
  async (_how, window, left) => {
    model.window = window;
    let known: string[] = [];
    model.answers = (messages) => {
      known = messages.map(({ content }) => content);
      return "Oh!";
    };
    const said = talk(...Array.from({ length: 9 }, (_, place) => `${place}${"a".repeat(29)}`));
    expect(await ask(question("rules", said)).end()).toBe("Oh!");
    expect(known.map((words) => words.slice(0, 5))).toEqual(left);
  },
);

test("after a breakdown of the browser's model, the next question is read and answered anew", async () => {
  const said = talk("I have a dog.", "What is his name?", "Rex.");
  await ask(question("chat", said)).end();
  for (const session of model.open) session.destroy();
  expect(await ask(question("chat", said)).end()).toBe("That is nice.");
  // Some sessions don't know yet that theirs is gone.
  model.answers = () => Promise.reject(new Error("It has crashed"));
  for (let time = 0; time < 2; time++) expect(await ask(question("chat", said)).end()).toContain("crashed");
  expect(model.open.size).toBe(0);
});

test("what a model remembers of a long talk serves no other talk, such as the same after something was deleted", async () => {
  const said = talk("I am ill.", "Oh no!", "I like tea.", "With milk?", "Yes.", "And sugar?", "No.");
  await ask(question("chat", said.slice(0, 5))).end();
  // The talk has lost its beginning.
  await ask(question("chat", said.slice(2))).end();
  let known = "";
  model.answers = (messages) => {
    known = JSON.stringify(messages);
    return "Oh!";
  };
  await ask(question("chat", said.slice(2), { talk: "after the deletion" })).end();
  expect(known).not.toContain("ill");
});
