/*
 * Plays random visits of two learners against the test backend, over a network that delays and
 * loses requests and answers. After each move, `Learner.look` compares the screen with what that
 * learner saw before. At the end the network recovers, all waiting texts are sent, and the backend
 * must hold each typed text exactly as often as it was meant. The order matters: a visit is left
 * before the session changes, and a learner's session is put in place before their chat opens.
 */
import { expect, test, vi } from "vitest";
import { allSessions } from "../../../backend/free-chat/chat-sessions";
import { messagesOf, turnsBefore } from "../../../backend/free-chat/turns";
import { backend, keyValueStore, network } from "../../../backend/test-device";
import { held, remember, type Session } from "../../api/session-store";
import { type Dice, dice } from "../../common/dice.fixture";
import { pause } from "../../common/pause";
import { SPEAKING_REVIEW_SKIP_REQUEST } from "../../learning/review/review-records";
import { moveApp } from "../../platform/app-state.fixture";
import { line } from "../../realtime/session/played-line.fixture";
import { newLearner, pass, until } from "../../realtime/session/played-voice.fixture";
import type { FreeChatProps } from "../free-chat-props";
import { FreeChatTab } from "./free-chat-tab";
import { playedChat } from "./played-chat.fixture";

// Puts the fixture in place of the real module, so that `moveApp` controls the app state that the
// chat sees. Vitest lifts this call above the imports.
vi.mock("../../platform/app-state", () => import("../../platform/app-state.fixture"));

type Chat = Awaited<ReturnType<typeof playedChat>>;

/** Somebody who comes to the chat again and again, and remembers what they saw there. */
class Learner {
  readonly accountId: string;
  /**
   * Read when the object is made, so a learner must be constructed right after their sign-in and
   * before the next one's. `remember(signIn)` later brings the session back.
   */
  readonly signIn = held.session as Session;
  /** What they typed and sent, each as often as they meant it. */
  readonly sent: string[] = [];
  /** Their own words that were on screen, by message id. */
  readonly seen = new Set<string>();
  /**
   * The conversations seen so far, in order. The fields below describe the last of them: its rows,
   * whether the learner has just come back, and the newest state with its number.
   */
  readonly #conversations: string[] = [];
  #rows: string[] = [];
  #returns = false;
  #made = 0;
  #state: object | undefined;

  constructor(accountId: string) {
    this.accountId = accountId;
  }

  /** Nothing that was on screen may go, change places or become older. */
  look({ conversation, view }: Chat): void {
    if (!conversation()) return;
    // Before there is a conversation nothing is compared, and `#returns` stays set until the first
    // look that finds one.
    const { displayMessages, sendingText, storedIds, state, historyCursor } = view();
    // `made` is no field of the app: `spoilNetwork` writes it into the backend's answers. A state
    // that has none counts as 0.
    const { sessionId, made = 0 } = state as { sessionId: string; made?: number };
    // Another id means that a new conversation began. It must be one never seen before, since
    // falling back to an earlier one would be an error; then the comparison starts from nothing.
    if (sessionId !== this.#conversations.at(-1)) {
      expect(this.#conversations).not.toContain(sessionId);
      this.#conversations.push(sessionId);
      this.#rows = [];
      this.#made = 0;
    }
    // An older answer may come late if it says the same.
    if (made < this.#made) expect({ ...state, made: this.#made }).toMatchObject(this.#state!);
    else [this.#made, this.#state] = [made, state];
    // After a return, remembered rows older than the loaded page are cut off: with a, b, c
    // remembered and b, c, d shown, b and c remain. If no row is shared, `findIndex` gives -1,
    // `slice(-1)` keeps the last row, and the check below fails as it should.
    const rows = displayMessages.map(({ id }) => id);
    // Of a long conversation, whoever returns sees the last page.
    if (this.#returns && historyCursor) this.#rows = this.#rows.slice(this.#rows.findIndex((id) => rows.includes(id)));
    this.#returns = false;
    // Filters the screen down to the remembered rows and expects the whole list in the same order.
    // With a, b, c remembered, the rows a, c, b, d fail because two changed places, and a, c fail
    // because b is gone. New rows may turn up anywhere.
    expect(rows.filter((id) => this.#rows.includes(id))).toEqual(this.#rows);
    // A text that isn't confirmed yet waits at the end, and then gets its place.
    const waiting = ["connection_greeting", `u_${sendingText?.requestId}`];
    // Leaves out the greeting and the text being sent as long as they aren't stored, because they
    // may still move. Without a text in sending, the second name is "u_undefined", which matches
    // no row.
    this.#rows = rows.filter((id) => storedIds.has(id) || !waiting.includes(id));
    // Unconfirmed texts count as well: once the learner has seen their words, the backend must
    // have them in the end.
    for (const id of rows) if (id.startsWith("u_")) this.seen.add(id);
  }

  /** What is on screen goes with the visit, unless the backend has it. */
  leave({ leave, conversation, view }: Chat): void {
    // Has to happen before `leave()`, while the view still tells which rows are stored. The others
    // may be missing at the next visit.
    if (conversation()) this.#rows = this.#rows.filter((id) => view().storedIds.has(id));
    this.#returns = true;
    leave();
  }
}

const wishes = ["What can we talk about?", "Can we review my sentences?", "My sister work in a hospital.", "Not now."];

/**
 * A learner can't sensibly act while the chat or the voice is at work, so several moves do nothing
 * then.
 */
const quiet = ({ view }: Chat) => !view().busy && !view().voiceBusy;

/** Texts that can be sent again, and those whose reply can be asked for again. */
function waitingTexts({ view }: Chat): { text: string; requestId: string }[] {
  const { sendingText, unconfirmedTexts, displayMessages } = view();
  const unanswered = displayMessages.flatMap(({ content, unansweredRequestId }) =>
    unansweredRequestId ? [{ text: content, requestId: unansweredRequestId }] : [],
  );
  // The text in sending comes first, then those without confirmation, then shown ones that still
  // lack a reply. Each keeps its request id, so sending it again repeats the old request and makes
  // no new one.
  return [...(sendingText ? [sendingText] : []), ...unconfirmedTexts, ...unanswered];
}

/** Until then nothing gets through, in neither direction. */
const outage = { end: 0 };

type Move = (chat: Chat, luck: Dice, learner: Learner) => unknown;

/** What can happen at any moment, each as often as its number says. */
const moves: Record<string, [times: number, move: Move]> = {
  type: [
    30,
    (chat, { chance, pick }, { sent }) => {
      // The draft is read before anything changes: text still in the field is what a failed
      // sending may have left behind.
      const { draft, keyboardActive, state } = chat.view();
      if (!quiet(chat) || state.child) return;
      if (!keyboardActive) chat.actions.switchInput();
      // With a draft present, the learner sends that same text again in 6 of 10 cases. It isn't
      // added to `sent` then, as they meant it once.
      const again = draft !== "" && chance(0.6);
      // A new text is a wish in 30% of cases, "Yes." in 0.7 * 0.7 = 49%, and a numbered line in
      // the remaining 21%. The frequent "Yes." makes sure that equal texts meant separately are
      // also kept separately.
      const text = again ? draft : chance(0.3) ? pick(wishes) : chance(0.7) ? "Yes." : `Line ${sent.length}.`;
      // What waits on the screen is sent again from there.
      if (!again && waitingTexts(chat).some((waiting) => waiting.text === text)) return;
      // Noted before the sending, whatever becomes of it: a text that was typed must arrive sooner
      // or later.
      if (!again) sent.push(text);
      chat.actions.setDraft(text);
      return chat.actions.sendDraft();
    },
  ],
  sendAgain: [
    10,
    (chat, { pick }) => {
      const waiting = waitingTexts(chat);
      if (waiting.length === 0 || !quiet(chat)) return;
      // Uses the old request id. If the first request did get through and only its answer was
      // lost, a second copy in the backend would fail the count at the end.
      const { text, requestId } = pick(waiting);
      return chat.actions.sendText(text, requestId);
    },
  ],
  talk: [
    30,
    (chat, { below }) => {
      // One move takes one step: first away from the keyboard, at another time connecting the
      // voice, and only then talking.
      const { voice, keyboardActive } = chat.view();
      if (!quiet(chat)) return;
      if (keyboardActive) return chat.actions.switchInput();
      if (voice.status !== "ready") return chat.actions.connectVoice();
      chat.actions.startTalk();
      // The learner may have left before the timer fires, up to 3 seconds later, so the
      // conversation is checked again at that moment.
      setTimeout(() => chat.conversation() && chat.actions.stopTalk(false), below(3000));
    },
  ],
  switchInput: [8, ({ actions }) => actions.switchInput()],
  card: [
    10,
    (chat, { pick, chance }) => {
      // Returns from an open card, or else picks an offer, which is selected in 7 of 10 cases and
      // dismissed in the others.
      const { state, visibleOffers } = chat.view();
      if (!quiet(chat)) return;
      if (state.child) return chat.actions.act("return");
      if (visibleOffers.length === 0) return;
      return chat.actions.act(chance(0.7) ? "select" : "dismiss", pick(visibleOffers));
    },
  ],
  review: [
    4,
    ({ view, actions }, { chance }) => {
      const { busy, state, loopChoices } = view();
      if (busy) return;
      if (state.speakingReview) return chance(0.5) ? actions.skipExpression() : actions.act("review-finish");
      // Starts a review only if one is on offer; with none, the move does nothing.
      return loopChoices.review && actions.startPreparedReview();
    },
  ],
  beginNewChat: [2, (chat, { below }) => chat.give({ newRequest: below(1e6) })],
  beginNewDay: [1, () => backend.clock.advance(86_400_000)],
  loseChannel: [1, () => line.peer?.channel.close()],
  loseNetwork: [
    6,
    (_chat, { below }) => {
      // A point in time up to 12 seconds ahead. `suffer` compares it with the clock, so no timer
      // is needed to end the outage.
      outage.end = Date.now() + below(12_000);
    },
  ],
  thinkLong: [4, (_chat, { below }) => setTimeout(backend.faults.hold("chat2/turn/reply"), below(9000))],
  leaveApp: [1, () => moveApp("background")],
  returnToApp: [4, () => moveApp("active")],
};
/**
 * Holds each name as often as its number says, which turns an even pick into a weighted one:
 * "type" fills 30 of the 111 places.
 */
const often = Object.entries(moves).flatMap(([name, [times]]) => Array<string>(times).fill(name));

/** Requests are late or lost, and so are their answers. */
function spoilNetwork({ below, chance }: Dice): void {
  // Numbers the states in the order in which the backend's answers are read. As delays mix up
  // their arrival, `look` can tell an older state by its lower number.
  let made = 0;
  const suffer = async () => {
    // The delay comes before the check, so a request that waits into an outage is lost too.
    if (chance(0.3)) await pause(below(5000));
    if (chance(0.05) || Date.now() < outage.end) throw new Error("The connection is lost");
  };
  network.answer = async (request) => {
    // A loss here means that the backend never hears of the request. A loss at the second call
    // means that it did the work and the app doesn't know, which is the case that tempts an app to
    // send twice.
    await suffer();
    // Starts the backend's work at once and without awaiting it, so that it goes on during the
    // delay of the answer.
    const answering = (async () => {
      const answer = await backend.fetch(request);
      // Every state of a conversation tells when it was made.
      const text = (await answer.text()).replace(/{(?="sessionId":"[^"]*","messages")/g, () => `{"made":${++made},`);
      return new Response(text, answer);
    })();
    await suffer();
    return answering;
  };
}

/** Leaves the tab before there is anything to see; gives it. */
async function passThrough(props: FreeChatProps, { below }: Dice): Promise<FreeChatTab> {
  // Opens and leaves within 3 seconds, often with the first requests still under way. Their late
  // answers must not bring a conversation into a tab that was left, which the test checks later.
  const tab = new FreeChatTab(props);
  const leave = tab.open();
  await pass(below(3000) / 1000);
  leave();
  return tab;
}

/**
 * Keys on the device whose name contains the given kind, for whichever account.
 */
const onDevice = (kind: string) => [...keyValueStore.entries.keys()].filter((key) => key.includes(`free-chat-${kind}`));

test.each([1, 2, 3, 4, 5, 6, 7, 8])(
  "whatever learners do and whatever gets lost, talking and typing stay one conversation (%i)",
  async (seed) => {
    // Every choice is drawn from this one seed, so a failing run can be repeated by its number.
    const luck = dice(seed);
    const learners = [new Learner(await newLearner()), new Learner(await newLearner())];
    // The second learner signed in last, so it is their session that is in place when the first
    // chat opens.
    let learner = learners[1]!;
    let chat = await playedChat({ accountId: learner.accountId });
    const left: FreeChatTab[] = [];
    spoilNetwork(luck);
    for (let moment = 0; moment < 150; moment++) {
      // Moves aren't awaited: the next one may begin while the last is still waiting for the
      // network. Without a conversation there is nothing to act on, so loading is tried again.
      if (!chat.conversation()) void chat.tab.load();
      else void moves[luck.pick(often)]![1](chat, luck, learner);
      // `pass` counts in seconds. Some moments last less than a tenth of a second, which lets
      // moves overlap; others last up to 10 seconds, which lets them finish.
      await pass(luck.below(luck.pick([100, 3000, 3000, 10_000])) / 1000);
      learner.look(chat);
      if (luck.chance(0.04)) {
        learner.leave(chat);
        // The pick can also give the same learner again, so about one leaving in ten leads to the
        // other account.
        if (luck.chance(0.2)) learner = luck.pick(learners);
        await remember(learner.signIn);
        left.push(await passThrough({ ...chat.props, accountId: learner.accountId }, luck));
        chat = await playedChat({ accountId: learner.accountId, resumeFromMaterial: luck.chance(0.2) });
      }
    }
    learner.leave(chat);
    // From here on requests go through unspoiled. The time that follows lets retries and late
    // answers run out before anything is counted.
    network.answer = undefined;
    moveApp("active");
    await pass(150);
    expect(left.filter(({ state }) => state.get().conversation)).toEqual([]);

    for (const { accountId, signIn, sent, seen } of learners) {
      await remember(signIn);
      // A fresh visit shows what survived on the device and in the backend. Voice is off, so what
      // follows is typed only.
      chat = await playedChat({ accountId, voiceEnabled: false });
      // The request id is the last part of the key. The account is encoded, which turns any colon
      // in it into "%3A", so splitting at colons stays right.
      const left = () => onDevice(`text.v1:${encodeURIComponent(accountId)}:`).map((key) => key.split(":").at(-1));
      const staged = () => chat.view().stagedTexts.map(({ requestId }) => requestId);
      // Each text stored on the device must be back on the screen before any is sent again.
      await until(() => expect(staged().sort()).toEqual(left().sort()));
      if (chat.view().state.child) await chat.actions.act("return");
      // Looks for waiting texts anew after each sending, because one answer can settle or change
      // others. The loop ends when nothing is waiting.
      for (let [waiting] = waitingTexts(chat); waiting; [waiting] = waitingTexts(chat)) {
        void chat.actions.sendText(waiting.text, waiting.requestId);
        await chat.settled("idle");
      }
      const sessions = allSessions(backend, accountId).map(({ id }) => turnsBefore(backend, id, 1e9, 1e9));
      // Turns without a connection were typed; spoken ones are left out because their words aren't
      // in `sent`.
      const typed = sessions.flat().filter(({ connection }) => connection === undefined);
      const kept = typed.flatMap(({ learner: words }) => words ?? []);
      // Sorting ignores the order but keeps repetitions: three "Yes." meant must be three "Yes."
      // stored. The skip request is taken out because `skipExpression` sends it and nobody typed
      // it.
      expect(kept.filter((text) => text !== SPEAKING_REVIEW_SKIP_REQUEST).sort()).toEqual(sent.toSorted());
      expect(messagesOf(sessions.flat()).map(({ id }) => id)).toEqual(expect.arrayContaining([...seen]));
      const shown = chat.view().displayMessages;
      // The screen may hold only the last page, so it is compared with as many messages from the
      // end of the first listed session.
      expect(messagesOf(sessions[0]!).slice(-shown.length)).toMatchObject(
        shown.map(({ id, content }) => ({ id, content })),
      );
      chat.leave();
      await pass(150);
    }
    // With everything confirmed, neither learner may have a text or a pending save left on the
    // device.
    expect([...onDevice("text.v1:"), ...onDevice("save.v1:")]).toEqual([]);
    // A timer left over would mean that some visit goes on working after it was left.
    expect(vi.getTimerCount()).toBe(0);
  },
);
