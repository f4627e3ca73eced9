/*
 * Runs the chat screen in a real browser and handles it by roles and names, as a learner or a
 * screen reader would. A scripted engine stands in for the session: `know` pushes a new state into
 * its store, and the screen follows. Tests replace single session methods to record what the
 * screen asks for. The draft is made outside the screen, so a test can take the screen away and
 * bring it back with the same draft. Requests to the backend are answered here and noted down.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { scriptedEngine } from "../../app/home/topic/scripted-engine.fixture";
import { publishReplay, stopReplay } from "../../audio/replay-store";
import type { ChatMessage } from "../../chat/chat-message";
import { useStore } from "../../common/store";
import { announce } from "../../platform/announce";
import { TaskGuide } from "../../practice/task-guide";
import { TaskMenu } from "../../practice/task-menu";
import { drawing, show, testPieces } from "../../ui/test-stage";
import type { ConversationEngine, ConversationState } from "../conversation-session";
import { SummaryPrompt } from "../summary-prompt";
import { AddTextSheet } from "./add-text-sheet";
import { MessageDraft } from "./message-draft";
import { TopicChat } from "./topic-chat";

/**
 * The arguments of each request, in order. Vitest lifts `vi.mock` above this line, so the mock may
 * touch the list only when `api` is called, not while the module is being set up.
 */
const asked: unknown[] = [];
vi.mock("../../api/client", () => ({
  api: async (...request: unknown[]) => {
    asked.push(request);
    // One answer serves every request, so it holds the fields for a translation and for a shared
    // text together.
    return { translation: "你今天吃了什么？", attachment: { id: "a", title: "Shared text", text: "My own words" } };
  },
}));
// Hands addresses on unchanged, so that drawings made in the test load as they are; no address
// stays no address.
vi.mock("../../ui/media-url", () => ({ mediaUrl: (address?: string) => address }));

// A spy keeps the real function at work. A test below needs both: the calls, and the words that
// arrive in the page.
vi.mock("../../platform/announce", { spy: true });

// Both records outlive a test, and the counts below hold only if they start empty.
beforeEach(() => {
  asked.length = 0;
  vi.mocked(announce).mockClear();
});

const nothing = () => {};
/**
 * Never set back, so no two messages made by `said` share an id, also across tests, and nothing
 * remembered by id passes from one test to the next.
 */
let count = 0;
/**
 * `more` comes last and can replace any field, the id and the words included.
 */
const said = (role: ChatMessage["role"], content: string, more: Partial<ChatMessage> = {}): ChatMessage => ({
  id: `m${++count}`,
  role,
  content,
  createdAt: "",
  ...more,
});
const coach = (content: string, more?: Partial<ChatMessage>) => said("assistant", content, more);
const learner = (content: string, more?: Partial<ChatMessage>) => said("user", content, more);
/**
 * The length shows up in the button's name: 2000 gives "Play voice message, 2s", by which tests
 * find the message.
 */
const audio = (durationMs: number) => ({ audio: { id: "a", durationMs } });
const picture = { id: "p", title: "A door with a mat, and steam behind the window", imageSrc: drawing(800, 500) };
const shared = { id: "s", sessionId: "c", kind: "text", title: "Shared text", intent: "correct" } as const;
const call = {
  id: "t",
  kind: "roleplay",
  title: "Call the locksmith",
  goals: [{ id: "1", text: "Say what happened" }],
};
const menu = {
  title: "The Green Spoon",
  currency: "€",
  sections: [{ name: "Soups", items: [{ name: "Tomato soup", price: 6, note: "with bread" }] }],
};

type Props = Parameters<typeof TopicChat>[0];

/**
 * The screen itself takes the present state; here the whole store is passed, so that `Talk` can
 * follow it. The draft has no default and must be given.
 */
type TalkProps = { session: ConversationEngine["session"]; draft: MessageDraft } & Partial<Omit<Props, "session">>;

/**
 * `useStore` draws the screen anew whenever `know` changes the state. The given props come after
 * the defaults and win over them.
 */
function Talk({ session, ...props }: TalkProps) {
  return (
    <TopicChat
      session={useStore(session)}
      interfaceLanguage="en"
      captions={false}
      ending={false}
      foot={undefined}
      onReplay={nothing}
      onTasks={nothing}
      {...props}
    />
  );
}

/**
 * Makes the engine and the draft once per call, not per drawing. The returned piece can therefore
 * be unmounted and shown again with what was written still there. `state` wins over the defaults,
 * so a test names only what matters to it.
 */
function talk(state: Partial<ConversationState>, props: Partial<Omit<Props, "session">> = {}) {
  const { engine, know } = scriptedEngine("coach", []);
  know({ sessionId: "c", status: "listening", ...state });
  const draft = new MessageDraft();
  return { piece: <Talk session={engine.session} draft={draft} {...props} />, know, session: engine.session };
}

/**
 * Puts unlike messages side by side: a voice message of over a minute, a picture without words, a
 * reply cut short, a correction, a task with a menu, and a recording still being written down.
 */
const longTalk = [
  coach("Miller Locksmiths, how can I help you?", audio(3000)),
  learner("The door has closed behind me, and the key is inside.", audio(65_000)),
  coach("", { picture }),
  coach("Is anything on the stove?", { ...audio(2000), interrupted: true }),
  learner("Is this right?", {
    attachment: shared,
    correction: { correctedText: "They were very red.", notes: ["The verb has to fit the person."] },
    unassessed: "assessment_unavailable",
  }),
  coach("This is what you can do here.", { activity: { ...call, menu } }),
  coach("Where do you live?", audio(2000)),
  learner("", { delivery: "transcribing" }),
];

// States are set directly rather than reached by tapping, so what belongs together has to be named
// together: the waiting message has a failed delivery, an error, a sync text and the flags for
// retrying and discarding.
testPieces([
  { name: "a conversation", piece: talk({ messages: longTalk, canFinish: false }).piece },
  {
    name: "a message that waits",
    piece: talk({
      messages: [coach("Hello!"), learner("", { delivery: "failed" })],
      ...{ error: "Can't connect. Check your network and try again.", sync: "This message is waiting. Tap to retry" },
      ...{ canFinish: false, waitingForRetry: true, mayDiscard: true },
    }).piece,
  },
  {
    name: "a conversation that lost its voice",
    piece: talk({ status: "error", messages: [coach("Hello!")], error: "Couldn't load the conversation" }).piece,
  },
  {
    name: "a conversation that connects",
    piece: talk({ status: "connecting" }, { foot: <TaskGuide disabled onSelect={nothing} /> }).piece,
  },
  {
    name: "a long conversation",
    piece: talk(
      { messages: [coach("Hello!")], voiceInputEnabled: false },
      {
        suggestion: (
          <SummaryPrompt
            reminder={{ reason: "turns", turns: 10, minutes: 0 }}
            onSummarize={nothing}
            onContinue={nothing}
          />
        ),
      },
    ).piece,
  },
  {
    name: "a text to share",
    piece: <AddTextSheet visible text={undefined} language="en" onAdd={nothing} onClose={nothing} />,
  },
  { name: "the practices", piece: <TaskMenu visible interfaceLanguage="en" onClose={nothing} onSelect={nothing} /> },
]);

/**
 * A plain name must match in full; otherwise "Text" would also find "Add a photo or text". A
 * pattern may match a part.
 */
const button = (name: string | RegExp) => page.getByRole("button", { name, exact: typeof name === "string" });

test("what the session doesn't take stays for another try", async () => {
  const taken: unknown[] = [];
  const { piece, session } = talk({ messages: [coach("Hello!")] });
  let takes = false;
  // Set before the screen is first shown, so the first drawing already works with it.
  session.get().sendMaterial = async (...material) => {
    taken.push(material);
    return takes;
  };
  await show(piece);
  await button("Add a photo or text").click();
  await button("Text").click();
  await page.getByLabelText("Text to share").fill("They was red.");
  await page.getByRole("radio", { name: "Correct it" }).click();
  await button("Add").click();
  // Once a sheet has faded, the focus goes back to what opened it.
  await expect.poll(() => document.querySelector("[aria-modal]")).toBeNull();
  const field = page.getByLabelText("Chat message");
  await userEvent.type(field, "Is this right?{Enter}");
  // Handing over runs asynchronously, so the call has to be waited for before the field is judged.
  await expect.poll(() => taken).toHaveLength(1);
  await expect.element(field).toHaveValue("Is this right?");
  takes = true;
  await button("Send message").click();
  await expect.element(field).toHaveValue("");
  const attachment = { kind: "text", text: "They was red.", intent: "correct" };
  // Two equal entries prove that the refusal lost neither the words nor the attachment.
  expect(taken).toEqual(Array(2).fill(["Is this right?", attachment]));
  // A taken message empties the draft but leaves its typing mode on, so the way back to talking is
  // a tap.
  await button("Switch to hold to talk").click();
  await expect.element(button("Hold to talk")).toBeVisible();
});

test("the coach falls silent for whoever begins to write, and what they have begun waits for them", async () => {
  const told: string[] = [];
  const { piece, know, session } = talk({ messages: [coach("Hello!")], status: "speaking" });
  session.get().interruptReply = () => void told.push("silence");
  const { rerender } = await show(piece);
  const field = page.getByLabelText("Chat message");
  await button("Switch to typing").click();
  // Nobody asked for the keyboard yet.
  await expect.element(field).not.toHaveFocus();
  // The switch to typing may silence the coach by itself; cleared here, the list holds only what
  // comes from the field.
  told.length = 0;
  await userEvent.type(field, "I would like");
  // One entry for twelve characters: the coach is silenced once, not at every key.
  expect(told).toEqual(["silence"]);
  // Takes the whole screen away. A message then arrives while nothing is drawn, and must not cost
  // the learner their words.
  await rerender(undefined);
  know({ messages: [coach("Are you there?")] });
  await rerender(piece);
  await expect.element(field).toHaveValue("I would like");
  await button("Send message").click();
  await expect.element(field).toHaveValue("");
});

test("only whoever writes has the coach's words shown in place of its voice", async () => {
  const shown: unknown[] = [];
  const { piece, session } = talk({ messages: [coach("Hello!")], status: "speaking" });
  session.get().interruptReply = (toRead) => void shown.push(toRead);
  await show(piece);
  await button("Add a photo or text").click();
  await userEvent.keyboard("{Escape}");
  // An open dialog would keep the next tap from reaching the screen.
  await expect.poll(() => page.getByRole("dialog").elements()).toEqual([]);
  await button("Switch to typing").click();
  await page.getByLabelText("Chat message").click();
  await button("Switch to hold to talk").click();
  // In order: opening the menu, switching to typing, entering the field, going back to talking.
  // The middle two ask for words to read.
  expect(shown).toEqual([false, true, true, false]);
});

// Both ways are tried because a click on the button can take the focus from the field, while Enter
// leaves it there.
test.each<[by: string, send: () => Promise<void>]>([
  ["Enter", () => userEvent.keyboard("{Enter}")],
  ["the button", () => button("Send message").click()],
])(
  "the coach falls silent for whoever writes on after sending by %s, but not when the app changes the text",
  async (_by, send) => {
    const told: string[] = [];
    const { piece, session } = talk({ messages: [coach("Hello!")], status: "speaking" });
    let takes = false;
    session.get().interruptReply = () => void told.push("silence");
    // Clearing at the moment of sending leaves out what the typing before it caused, so that later
    // entries come from what follows.
    session.get().sendMaterial = async () => {
      told.length = 0;
      return takes;
    };
    await show(piece);
    await button("Switch to typing").click();
    const field = page.getByLabelText("Chat message");
    await userEvent.type(field, "I lost my bag");
    await send();
    // The field can be written in again once the refused attempt is over; keys pressed sooner
    // would be lost.
    await expect.element(field).not.toHaveAttribute("readonly");
    await expect.element(field).toHaveValue("I lost my bag");
    // The words that stayed in the field were not typed anew, so they must not count as writing.
    expect(told).toEqual([]);
    // `keyboard` goes to whatever has the focus, so this also shows that the learner can write on
    // without tapping the field. Two keys give one entry.
    await userEvent.keyboard("!!");
    expect(told).toEqual(["silence"]);
    takes = true;
    await send();
    await expect.element(field).toHaveValue("");
    // The app emptied the field itself, which isn't writing either.
    expect(told).toEqual([]);
    await userEvent.keyboard("It is green.");
    await expect.element(field).toHaveValue("It is green.");
    expect(told).toEqual(["silence"]);
  },
);

// Each row gives the moment of the silence, the steps that lead up to it, and what a screen reader
// is told. The last row expects nothing, because there the voice was already playing.
test.each([
  ["before it comes", [], ["Where?"]],
  ["before its first word", ["loading"], ["Where?"]],
  ["while a live voice that nobody hears begins", ["wordless"], ["Where?"]],
  ["while it is heard", ["loading", "playing"], []],
] as const)(
  "an answer that falls silent for whoever writes on %s can be read without captions, and is said once",
  async (_when, steps, toldByReader) => {
    const before = [coach("Hello!"), learner("I lost my bag")];
    const answer = coach("Where?", { speechSessionId: "c" });
    const { piece, know } = talk({ messages: before, status: "thinking" });
    await show(piece);
    // A wordless step brings the message without words or playback. The others publish the state
    // of the sound first and then the message that it belongs to.
    for (const step of steps) {
      if (step === "wordless") know({ messages: [...before, { ...answer, content: "" }], status: "speaking" });
      else {
        publishReplay({ status: step, id: answer.id });
        know({ messages: [...before, answer], status: "speaking", playingId: answer.id });
        // Waits until this step is on the screen; otherwise the next could overtake it and the
        // state under test would never be drawn.
        await expect.element(button(/^Preparing|^Stop/)).toBeVisible();
      }
    }
    stopReplay();
    // The same message comes again, now marked to be read. In the row without steps this is its
    // first appearance.
    know({ messages: [...before, { ...answer, toRead: true }], status: "listening", playingId: undefined });
    await expect.element(page.getByLabelText("Conversation").getByText("Where?")).toBeVisible();
    // All calls are compared at once, so a second announcement would fail the test as surely as a
    // missing one.
    expect(vi.mocked(announce).mock.calls.flat()).toEqual(toldByReader);
    // Checks that the words also reach the live region of the page, not just the function. With an
    // empty list there is nothing to wait for.
    for (const text of toldByReader)
      await expect.poll(() => document.querySelector("body > [aria-live=polite]")?.textContent).toBe(text);
  },
);

test("without captions, the coach's words can be read after a long press or by key", async () => {
  await show(talk({ messages: [coach("How was your day?", audio(2000))] }).piece);
  const question = page.getByText("How was your day?");
  // Holding the button for 600 milliseconds makes it a long press instead of a tap that plays the
  // message.
  await button("Play voice message, 2s").click({ delay: 600 });
  await expect.element(question).toBeVisible();
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(question).not.toBeInTheDocument();
  // Hiding the words must not drop the focus, or whoever uses the keyboard would have to find
  // their place again.
  await expect.element(button("Show text")).toHaveFocus();
});

test("a translation is fetched once, and belongs to its text", async () => {
  const message = coach("What did you eat?");
  const { piece, know } = talk({ messages: [message] });
  await show(piece);
  const translation = page.getByText("你今天吃了什么？");
  await button("Translate").click();
  await expect.element(translation).toBeVisible();
  await button("Hide translation").click();
  await expect.element(translation).not.toBeInTheDocument();
  await button("Translate").click();
  await expect.element(translation).toBeVisible();
  // Checked after the second opening: showing it again used the translation already fetched.
  expect(asked).toEqual([["translate", { text: "What did you eat?" }]]);
  // The id stays and the words change, so a translation remembered by id alone would wrongly
  // remain.
  know({ messages: [{ ...message, content: "What did you eat today?" }] });
  await expect.element(translation).not.toBeInTheDocument();
});

test("what was opened in a message stays open while the message isn't drawn", async () => {
  const messages = [coach("How was your day?", audio(2000)), learner("Fine."), coach("Lovely!", audio(1000))];
  const { piece } = talk({ messages });
  const { rerender } = await show(piece);
  await button("Play voice message, 2s").click({ delay: 600 });
  // Both coach messages can be translated; the first is the one that was opened.
  await button("Translate").first().click();
  const translation = page.getByText("你今天吃了什么？");
  await expect.element(translation).toBeVisible();
  await rerender(undefined);
  await rerender(piece);
  await expect.element(page.getByText("How was your day?")).toBeVisible();
  await expect.element(translation).toBeVisible();
  // Still one request after the screen came back, so the translation was kept outside what is
  // drawn.
  expect(asked).toHaveLength(1);
});

test("a picture that no card shows stays in view, and can be enlarged however narrow it is", async () => {
  // At 50 by 1600, a picture 267 high would be about 8 wide, far too narrow for its buttons
  // without a least width.
  const tower = { ...picture, imageSrc: drawing(50, 1600) };
  // The picture hangs on the task, not on the message, and has a title of its own. That title, not
  // the task's, names the dialog below.
  const task = { id: "t", kind: "picture", title: "What do you see?", picture: tower };
  await show(talk({ messages: [coach("", { activity: task }), coach("What do you see?")] }).piece);
  await button("Show larger picture").click();
  await button("Enlarge, open zoomable picture").click();
  await expect.element(page.getByRole("dialog", { name: picture.title })).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await button("Close, minimize picture").click();
  await expect.element(button("Show larger picture")).toBeVisible();
});

test("the task stays in view while its card isn't", async () => {
  // Enough lines to push the card of the task out of sight, which brings up the pinned one.
  const lines = Array.from({ length: 20 }, (_, place) => coach(`Line ${place}`));
  await show(talk({ messages: [coach("Your task", { activity: call }), ...lines] }).piece);
  await button("Call the locksmith, show current practice").click();
  await expect.element(page.getByRole("dialog").getByText("1. Say what happened")).toBeVisible();
  await userEvent.keyboard("{Escape}");
  await expect.poll(() => page.getByRole("dialog").elements()).toEqual([]);
  // The wheel acts where the pointer is, so the pointer has to be over the conversation first.
  await page.getByLabelText("Conversation").hover();
  await userEvent.wheel(page.getByLabelText("Conversation"), { delta: { y: -5000 } });
  // The pinned task is hidden but still mounted; a search by role passes over what isn't
  // displayed.
  await expect.element(button(/show current practice$/)).not.toBeInTheDocument();
  // Going back down puts the card out of sight again, so the pinned task has to return.
  await button("Jump to the latest message").click();
  await expect.element(button(/show current practice$/)).toBeVisible();
});
