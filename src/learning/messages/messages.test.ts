/*
 * Checks how free-chat messages are merged and how a typed turn is submitted. The merge cases pass
 * two lists to mergeFreeChatMessages and look at the content, order and retry mark of what comes
 * back. The submit cases run submitFreeChatText against a scripted backend whose answers are used
 * up one by one, and record the calls it makes. Both halves share the asked and answered builders,
 * whose ids must match learnerId and replyId, because holdsTurn finds a turn by them.
 */
import { describe, expect, test } from "vitest";
import { type MergeableMessage, mergeFreeChatMessages } from "./merge-messages";
import { type SubmitOptions, submitFreeChatText } from "./submit-typed-turn";

/**
 * The extra fields are spread last, so a case can replace even the content or add a position.
 */
const asked = (turn: string, more: Partial<MergeableMessage> = {}): MergeableMessage => ({
  id: `u_${turn}`,
  role: "user",
  content: `question ${turn}`,
  ...more,
});
const answered = (turn: string, more: Partial<MergeableMessage> = {}): MergeableMessage => ({
  id: `a_${turn}`,
  role: "assistant",
  content: `answer ${turn}`,
  ...more,
});

describe("merged messages", () => {
  test("take what is new and keep their place", () => {
    // The second list brings the newer content, but its null position must not wipe out the 7 that
    // is already known.
    const merged = mergeFreeChatMessages(
      [answered("1", { position: 7 })],
      [answered("1", { position: null, content: "new" })],
    );
    expect(merged).toEqual([answered("1", { position: 7, content: "new" })]);
  });

  test("stand beside the other half of their turn, and without a place at the end", () => {
    const early = "2026-01-01T00:00:00Z";
    const messages = [
      { id: "z", role: "assistant", content: "" },
      { id: "b", role: "assistant", content: "" },
      { id: "dated", role: "assistant", content: "", createdAt: early },
      answered("2", { position: 5 }),
      asked("2"),
      asked("1", { position: 4.6 }),
      answered("1"),
    ];
    // u_2 has no position and must land before its reply at 5, here even before u_1 at 4.6; a_1
    // has none either and must land after its question, here even after a_2. The three without a
    // turn go last: the dated one first, then b before z, although z was given first.
    const order = mergeFreeChatMessages(messages.slice(3), messages.slice(0, 3)).map(({ id }) => id);
    expect(order).toEqual(["u_2", "u_1", "a_2", "a_1", "dated", "b", "z"]);
  });

  test.each([
    ["no answer", [asked("1", { unansweredRequestId: "1" })], true],
    ["a blank answer", [asked("1", { unansweredRequestId: "1" }), answered("1", { content: " " })], true],
    ["an answer", [asked("1", { unansweredRequestId: "1" }), answered("1")], false],
    ["an unassessed turn", [asked("1", { unansweredRequestId: "1", unassessed: true })], false],
  ])("ask for a retry: %s", (_case, messages, unanswered) => {
    // The test is for the key itself, not its value, so a mark left behind as undefined would
    // still count as a request to retry.
    const question = mergeFreeChatMessages([], messages).find(({ id }) => id === "u_1");
    expect(question && "unansweredRequestId" in question).toBe(unanswered);
  });
});

describe("a typed turn", () => {
  const payload = { requestId: "r", user: "Hello" };
  // The content repeats payload.user to the letter, because holdsTurn compares the text exactly
  // before it accepts a snapshot as proof of arrival.
  const saved = { messages: [asked("r", { content: "Hello" }), answered("r")] };
  const empty = { messages: [] };
  // The request id equals that of the payload and background is not set, which together make the
  // submit wait for prepare.
  const waiting = { messages: [], reviewPreparation: { requestId: "r" } };
  // As a first answer this counts as success. After a wait it does not, since the second check
  // looks at the request id alone.
  const background = { messages: [], reviewPreparation: { requestId: "r", background: true } };
  const changed = "Conversation changed. Reopen free chat.";
  const preparationSaved = "Your review preparation is saved. Please retry to continue.";

  type Answer = { messages: MergeableMessage[]; reviewPreparation?: { requestId: string; background?: boolean } };

  /** Answers the calls in turn; an answer that is none is thrown. */
  async function submit(answers: (Answer | Error | string)[], options: SubmitOptions = {}) {
    // The kinds of call in order, so that a case can prove that a snapshot was read or that
    // nothing was sent.
    const calls: string[] = [];
    const result = await submitFreeChatText<Answer, typeof payload>(
      (kind) => {
        calls.push(kind);
        // Takes the answer off the list, so a case must supply one for each call it expects; with
        // none left, the call resolves to undefined.
        const answer = answers.shift();
        // A string is thrown as it is, to play a failure that is not an Error and therefore gets
        // the general message.
        if (answer instanceof Error || typeof answer === "string") throw answer;
        return Promise.resolve(answer as Answer);
      },
      payload,
      options,
    );
    return { ...result, error: result.error?.message, calls: calls.join(" ") };
  }
  const prepare = async () => undefined;
  // The message has to equal REVIEW_WAIT_IN_BACKGROUND; with any other text the learner would get
  // the error unchanged instead of the words about the saved preparation.
  const inBackground = async () => {
    throw new Error("SPEAKING_REVIEW_BACKGROUND");
  };

  test.each([
    ["is answered", [saved], {}, { ok: true, state: saved, calls: "turn" }],
    ["isn't held up in the background", [background], {}, { ok: true, state: background, calls: "turn" }],
    ["waits for its review", [waiting, saved], { prepare }, { ok: true, state: saved, calls: "turn turn" }],
    [
      "waits once, even if it went on in the background",
      [waiting, background, empty],
      { prepare },
      { ok: false, error: preparationSaved, calls: "turn turn snapshot" },
    ],
    [
      "waits once",
      [waiting, waiting, empty],
      { prepare },
      { ok: false, error: preparationSaved, calls: "turn turn snapshot" },
    ],
    ["can't wait", [waiting, empty], {}, { ok: false, state: empty, error: preparationSaved, calls: "turn snapshot" }],
    ["waits in the background", [waiting, empty], { prepare: inBackground }, { ok: false, error: preparationSaved }],
    ["arrived after all", [new Error("Lost"), saved], {}, { ok: true, state: saved, calls: "turn snapshot" }],
    ["fails with its own words", [new Error("Lost"), new Error("Gone")], {}, { ok: false, error: "Lost" }],
    ["fails, and the chat can't be read", [new Error("Lost"), {}], {}, { ok: false, error: "Lost" }],
    ["fails without any", ["?", empty], {}, { ok: false, error: "Could not send the message. Please retry." }],
    ["comes too late", [saved], { current: () => false }, { cancelled: true, calls: "" }],
  ] as [string, (Answer | Error | string)[], SubmitOptions, object][])(
    "%s",
    async (_case, answers, options, expected) => {
      // Only the fields that a row names are compared, so rows may leave out the state or the
      // calls.
      expect(await submit(answers, options)).toMatchObject(expected);
    },
  );

  test("shows nothing once the learner has left or stopped the wait", async () => {
    let here = true;
    const leave = async () => {
      here = false;
    };
    // Leaving during the wait makes the check after prepare throw. As current is false by then,
    // neither a second turn nor a snapshot is requested, and the waiting state is withheld.
    const left = await submit([waiting], { current: () => here, prepare: leave });
    expect(left).toMatchObject({ ok: false, cancelled: true, calls: "turn" });
    expect(left).not.toHaveProperty("state");

    const controller = new AbortController();
    const stop = async () => controller.abort();
    // Here the screen is still current and only the signal is aborted, so the state that asked for
    // the review is handed back.
    const stopped = await submit([waiting], { signal: controller.signal, prepare: stop });
    expect(stopped).toMatchObject({ ok: false, cancelled: true, state: waiting, calls: "turn" });

    here = true;
    // The learner leaves while the first call is under way, so even a complete answer is dropped
    // by the check that follows it.
    const call = async () => {
      here = false;
      return saved;
    };
    const gone = await submitFreeChatText(call, payload, { current: () => here });
    expect(gone).toMatchObject({ cancelled: true, error: new Error(changed) });
  });
});
