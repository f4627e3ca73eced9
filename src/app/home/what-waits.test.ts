/*
 * Checks what becomes of words that the backend doesn't take at once, for five ways of sending
 * them and twelve ways of failing. The ways of sending are put into one shape, the failures are
 * grouped by what they mean for the words, and each pairing runs as a test. In it, one handler on
 * the network decides by the words in a request whether to fail it, note it as arrived or pass it
 * on. First the network fails, then it works again, and in the end both sayings must have arrived
 * once. The last test measures how long an unanswered save delays a learner who moves on.
 */
import { afterEach, expect, test, vi } from "vitest";
import { backend, network } from "../../../backend/test-device";
import { coachVoice } from "../../coach-voice/played-coach.fixture";
import { Outbox, saveEntry } from "../../coach-voice/saving/voice-outbox";
import { ACCOUNT_CHANGED } from "../../common/failed-delivery";
import { playedChat } from "../../free-chat/session/played-chat.fixture";
import { newLearner, pass, until } from "../../realtime/session/played-voice.fixture";
import { freeChatOutbox } from "../../realtime/session/saving/free-chat-outbox";
import { readingOutbox } from "../../realtime/session/saving/reading-outbox";
import { TextVoice } from "../../text-voice/text-voice";

// Nobody speaks here.
vi.mock("../../platform/audio-recorder", () => ({}));
vi.mock("../../platform/audio-player", () => ({}));

// The table below replaces the clock in each of its runs; without this a run, even a failed one,
// would leave its false time to the next test.
afterEach(() => void vi.useRealTimers());

/** Somewhere that words wait until the backend has them. */
type Place = {
  /** Where they go. */
  path: string;
  /** Resolves once they were tried. */
  say(words: string): unknown;
  /** Whatever sends what waits while the learner goes on; texts wait for their word. */
  goOn?(): unknown;
  /** What "Retry" does. */
  retry(words: string): unknown;
};

const places: Record<string, (accountId: string) => Place | Promise<Place>> = {
  "a spoken turn of free chat"(accountId) {
    const outbox = freeChatOutbox(accountId);
    const turn = (requestId: string) => ({
      ...{ sessionId: "chat", requestId, user: requestId, assistant: "I see.", extensions: [], requested: false },
    });
    const say = (words: string) => outbox.save(turn(words));
    return { path: "chat2/realtime-log", say, goOn: () => outbox.flush(), retry: say };
  },
  "a turn about an article"(accountId) {
    const outbox = readingOutbox(accountId);
    const turn = (requestId: string) => ({
      ...{ itemId: "news", sessionId: "talk", requestId, user: requestId, assistant: "I see.", extensions: [] },
    });
    const say = (words: string) => outbox.save(turn(words));
    return { path: "realtime-log", say, goOn: () => outbox.flush("news"), retry: say };
  },
  "a topic by live voice"(accountId) {
    const outbox = new Outbox(accountId);
    // Taken once for the place, so that a retry hands over the same message, its time included.
    const createdAt = new Date().toISOString();
    const say = (words: string) =>
      outbox.save(saveEntry(words, [{ id: words, role: "user", content: words, createdAt }], false));
    return { path: "voice/save", say, goOn: () => outbox.flush(), retry: say };
  },
  async "a text in free chat"(accountId) {
    const { actions, view } = await playedChat({ accountId, voiceEnabled: false });
    return {
      path: "chat2/turn",
      async say(words) {
        // Read before the send, which may change it: when the first words came back into the
        // field, sending the next ones must leave them there.
        const { draft } = view();
        await actions.sendText(words);
        // What can't be sent as it is stands in the field again.
        if (draft) expect(view().draft).toBe(draft);
      },
      retry: (words) => actions.sendText(words, view().stagedTexts.find(({ text }) => text === words)?.requestId),
    };
  },
  "a recorded topic"(accountId) {
    const engine = new TextVoice({ accountId });
    const session = engine.session.get;
    // Each saying gets a conversation of its own, and a retry has to go back to the right one.
    const conversations = new Map<string, string>();
    const settled = () => until(() => expect(session().status).toBe("listening"));
    engine.follow({ active: true, textOnly: true });
    return {
      path: "text-voice/turn-stream",
      async say(words) {
        await session().start({ restart: true, topicId: "lost-luggage" });
        await settled();
        conversations.set(words, session().sessionId ?? "");
        await session().sendText(words);
        await settled();
      },
      async retry(words) {
        await session().resume(conversations.get(words) ?? "");
        await settled();
        if (session().waitingForRetry) session().retrySave();
        await settled();
      },
    };
  },
};

/**
 * Gives a function and not a response, because a response's body can be read only once and several
 * requests may get the same failure.
 */
const answer = (status: number, code?: string) => () => Response.json({ error: "No.", code }, { status });
/**
 * Refused words aren't sent again until the learner retries. After a breakdown they are sent again
 * later, but the next words needn't wait for them. With "later" nothing gets through for the time
 * being, so both sayings wait. A 409 stands in two groups: its code tells a changed account from
 * an ordinary conflict.
 */
const failures: Record<"refused" | "broken down" | "later", Record<string, () => Response | Promise<Response>>> = {
  refused: { 400: answer(400), 404: answer(404), 422: answer(422) },
  "broken down": {
    ...{ 408: answer(408), 409: answer(409), 500: answer(500), 502: answer(502) },
    "no answer": () => new Promise(() => {}),
  },
  later: {
    ...{ 401: answer(401), 429: answer(429), "another account": answer(409, ACCOUNT_CHANGED) },
    "no network": () => Promise.reject(new Error("socket hang up")),
  },
};

/**
 * Five places times 3 + 5 + 4 answers make 60 tests.
 */
const cases = Object.entries(places).flatMap(([place, enter]) =>
  Object.entries(failures).flatMap(([meaning, answers]) =>
    Object.entries(answers).map(([name, fail]) => ({ place, enter, meaning, name, fail })),
  ),
);

test.each(cases)("“$name” means “$meaning” for $place", async ({ enter, meaning, fail }) => {
  const accountId = await newLearner();
  // Only the timers and clocks named here are replaced. Microtasks and the rest run on by
  // themselves, and the learner is made before, in real time.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date", "performance"] });
  const { path, say, goOn, retry } = await enter(accountId);
  const arrived: string[] = [];
  let failing = true;
  network.answer = async (request) => {
    // Read from a copy, since the backend still needs the unread body of the request itself.
    const body = await request.clone().text();
    // A body that holds both sayings counts as the first one, which is looked for first.
    const words = ["First words.", "Next words."].find((said) => body.includes(said));
    if (!request.url.endsWith(path) || !words) return backend.fetch(request);
    // The first words fail for as long as `failing` is set; the next words fail only when the
    // failure concerns everything, as without a network.
    if (failing && (meaning === "later" || words === "First words.")) return fail();
    arrived.push(words);
    // The outboxes only look at the conversation that an answer belongs to.
    return body.includes("I see.") || path === "voice/save" ? new Response(body) : backend.fetch(request);
  };
  // Waits until a step is over, whether it succeeded or was rejected, as a failed send may be. A
  // place without `goOn` hands in undefined, which is over at once.
  const done = async (step: unknown) => {
    let over = false;
    const end = () => {
      over = true;
    };
    Promise.resolve(step).then(end, end);
    await until(() => expect(over).toBe(true));
  };

  await done(say("First words."));
  await pass(5);
  await done(say("Next words."));
  await done(goOn?.());
  expect(arrived).toEqual(meaning === "later" ? [] : ["Next words."]);

  failing = false;
  if (goOn) {
    await done(goOn());
    // With the network back, going on is enough for all but refused words.
    expect(arrived.includes("First words.")).toBe(meaning !== "refused");
  }
  for (const words of ["First words.", "Next words."]) if (!arrived.includes(words)) await done(retry(words));
  // Sorted, because the order of arrival differs between the cases. Words that arrived twice would
  // make the list too long and fail here.
  expect(arrived.sort()).toEqual(["First words.", "Next words."]);
});

test("a save that gets no answer keeps nobody longer than 15 seconds from another chat or topic", async () => {
  const chat = await playedChat();
  await chat.settled();
  // Only the saves are left hanging; everything else is answered, so any delay comes from them.
  network.answer = (request) =>
    /realtime-log|voice\/save/.test(request.url) ? new Promise(() => {}) : backend.fetch(request);
  await chat.say();
  const { sessionId } = chat.conversation();
  // Seconds from setting out until `arrived` gives something truthy. The way itself isn't awaited,
  // so one that hangs shows as a failed wait.
  const waited = async (way: () => unknown, arrived: () => unknown) => {
    const since = Date.now();
    way();
    await until(() => expect(arrived()).toBeTruthy());
    return (Date.now() - since) / 1000;
  };
  await until(() => expect(chat.view().voice.status).toBe("ready"));
  const another = await waited(
    () => chat.give({ newRequest: 1 }),
    () => chat.conversation().sessionId !== sessionId,
  );
  chat.leave();
  const again = await waited(chat.tab.open, chat.conversation);

  const topic = await coachVoice(chat.accountId);
  await topic.open();
  await topic.talk();
  let left: string | undefined;
  const elsewhere = await waited(
    async () => {
      left = await topic.get().park();
    },
    () => left,
  );
  // The slowest of the three counts: a new chat, opening the chat again after leaving, and parking
  // a topic. The limit leaves a second over the 15 for the steps around the wait.
  expect(Math.max(another, again, elsewhere)).toBeLessThan(16);
});
