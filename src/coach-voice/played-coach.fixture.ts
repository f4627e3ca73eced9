import { afterEach, expect, vi } from "vitest";
import { backend } from "../../backend/test-device";
import { newLearner, pass, until } from "../realtime/session/played-voice.fixture";
import type { ConversationState, ConversationStatus } from "../topics/conversation-session";
import { CoachVoice } from "./coach-voice";

// A learner who talks with the coach of the stand-in backend, without sound and in no time.
vi.mock("../platform/app-state", () => import("../platform/app-state.fixture"));
vi.mock("../platform/files", () => import("../audio/phone.fixture"));
vi.mock("../platform/track-recording", () => import("./played-coach.fixture"));
vi.mock("../audio/text-reply", () => import("./played-coach.fixture"));

const usual = { ...backend.topicEngine };
const engines = new Set<CoachVoice>();
afterEach(() => {
  for (const engine of engines) engine.close();
  Object.assign(backend.topicEngine, usual);
  Object.assign(speech, { texts: [], fails: false });
});

/** What the app speaks by itself. */
export const speech = { texts: [] as string[], fails: false };

export async function playTextReply({ content }: { content: string }): Promise<boolean> {
  speech.texts.push(content);
  await new Promise((resolve) => setTimeout(resolve, 1000));
  if (speech.fails) throw new Error("No sound");
  return true;
}

export const createTrackRecorder = () => ({ start() {}, stop: async () => new Uint8Array(9600) });

export async function coachVoice(accountId?: string) {
  const owner = accountId ?? (await newLearner());
  const toFake = ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date", "performance"] as const;
  if (!vi.isFakeTimers()) vi.useFakeTimers({ toFake: [...toFake] });
  const engine = new CoachVoice(owner);
  engines.add(engine);
  const { get } = engine.session;
  const seen: ConversationStatus[] = [];
  engine.session.subscribe(() => {
    const { status } = get();
    if (seen.at(-1) !== status) seen.push(status);
  });
  engine.follow({ active: false });

  const reach = (status: ConversationStatus, state: Partial<ConversationState> = {}) =>
    until(() => expect(get()).toMatchObject({ status, ...state }));
  /** Holds the button, and gives the model the time to take what was said. */
  const hold = async (seconds = 2) => {
    get().pressToTalk();
    await pass(seconds);
    get().releaseToTalk();
    await pass(0.4);
  };
  return {
    engine,
    accountId: owner,
    seen,
    get,
    reach,
    hold,
    /** Opens a topic as the coach home does, and hears the coach out. */
    async open(topicId = "dancing-bees"): Promise<void> {
      void get().start({ restart: true, topicId });
      engine.follow({ active: true });
      await reach("speaking");
      await reach("listening");
    },
    /** Says something and hears the answer. */
    async talk(): Promise<void> {
      await hold();
      await reach("speaking");
      await until(() => expect(get().status).not.toBe("speaking"));
    },
  };
}
