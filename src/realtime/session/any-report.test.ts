/*
 * Checks that each wish a model can report in a room's form leads to an answer, or to the end of
 * the talk. The wishes are read from the tools that the rooms really offer, and `wishes` supplies
 * fitting parameters for each. `reports` replaces the speech model of the shared `line` by one
 * that fills in the forms with the chosen report, so it has to be called before the voice
 * connects. The model is put back after each test.
 */
import { afterEach, expect, test } from "vitest";
import { type Form, LanguageModel } from "../../../backend/mind/language-model";
import { neutralArguments } from "../../../backend/speech-model/neutral-values";
import { articleTools, freeChatTools, storyTools } from "../../../backend/speech-model/session-tools";
import { ThinkingModel } from "../../../backend/speech-model/thinking-model";
import { talkWishes } from "../../../backend/topics/about-the-talk";
import { coachVoice } from "../../coach-voice/played-coach.fixture";
import { type JsonRecord, record } from "../../common/read-json";
import { declaredFields } from "../protocol/offered-tools";
import type { RealtimeTool } from "../protocol/realtime-event";
import type { RecognitionIntent } from "../protocol/recognition/recognition-contract";
import { line } from "./played-line.fixture";
import { articleVoice, freeChatVoice, storyVoice, until } from "./played-voice.fixture";

// Whatever a model may report of a learner's words, in any room: the app takes the report, and the learner gets an answer.

type Parameters = { [I in RecognitionIntent as I["id"]]: I["parameters"] };
/**
 * The type demands an entry for every intent of the contract with parameters of its own shape, so
 * a new intent doesn't compile until it has an example here.
 */
const wishes: Parameters = {
  set_volume: { operation: "increase", value: null, target: "app_audio" },
  set_speech_rate: { operation: "decrease", value: null, target: "future_speech" },
  set_mute: { muted: true, target: "app_audio" },
  control_playback: { action: "resume" },
  set_captions: { captions: "show", translation: null },
  set_input_mode: { mode: "voice" },
  update_preferences: { level: "A2", balance: null },
  change_topic: { topic: "football" },
  pause_invitations: {},
  resume_invitations: {},
  stop_activity: {},
  request_content: { query: "sea", mode: "mixed", unseenOnly: false, subjects: ["sea"], excludedSubjects: [] },
  open_content: { title: "The blue umbrella" },
  navigate_app: { destination: "history" },
  respond_to_profile_question: { status: "answered" },
  accept_invitation: {},
  decline_invitation: {},
  skip_invitation: {},
  request_review: { source: null },
  decline_review: { action: "decline" },
  practice_review: { quote: "I like cooking.", source: "" },
  language_help: { quote: "a cook and a cooker" },
};

/**
 * Taken before any test replaces it, so that `afterEach` can restore it.
 */
const { speechModel, words } = line;
afterEach(() => Object.assign(line, { speechModel }));

/** The coach of the next connection thinks, and reports this of whatever it hears. */
function reports(reported: JsonRecord): void {
  // Starts from neutral values for whatever the schema asks, then lays the report over the neutral
  // recognition. A form without a `recognition` field stays neutral, as an extra field wouldn't
  // belong to its schema.
  const fill = ({ schema }: Form) => ({
    ...neutralArguments(schema),
    ...("recognition" in declaredFields(schema) && {
      recognition: { ...record(neutralArguments(schema).recognition), ...reported },
    }),
  });
  // A request with a form gets the filled form as JSON, one without gets plain words, which become
  // what the coach says.
  const send = async ({ form }: { form?: Form }) =>
    (async function* () {
      yield { words: form ? JSON.stringify(fill(form)) : "That is a good question." };
    })();
  const model = new LanguageModel({ model: "double", send }, () => {});
  line.speechModel = (talk) => new ThinkingModel({ model, inDanger: async () => false }, talk);
}

const rooms = { "a free chat": freeChatVoice, "a story": storyVoice, "an article": articleVoice };

/** The wishes of which a room's form knows. */
function wishesIn([tool]: RealtimeTool[]): string[] {
  // Goes down from the tool's parameters through `recognition` and `intent` to the `enum` of `id`.
  // If the form changes shape, this gives undefined and the file fails while its tests are being
  // listed, rather than passing with no cases.
  const { recognition } = declaredFields(tool?.parameters);
  const { intent } = declaredFields(recognition);
  const { id } = declaredFields(intent);
  return record(id)?.enum as string[];
}

test.each([
  ...wishesIn(freeChatTools()).map((id) => ["a free chat", id] as const),
  ...wishesIn(storyTools()).map((id) => ["a story", id] as const),
  ...wishesIn(articleTools({ withQuestions: false })).map((id) => ["an article", id] as const),
])("in %s, a spoken `%s` is answered", async (room, id) => {
  const voice = await rooms[room]();
  // The evidence is exactly what the played learner says, the same words that the turn must show
  // as `user` below.
  reports({ intent: { id, parameters: wishes[id as keyof Parameters], evidence: words } });
  void voice.connect();
  await voice.reach("ready");
  await voice.hold(1);
  await until(() => expect(voice.state().turns.at(-1)).toMatchObject({ user: words, done: true }));
  // The app itself says goodbye.
  const isOver = "states" in voice && voice.states.at(-1)?.closed;
  // Only some rooms record their `states`, hence the check before reading them. A wish that ends
  // the talk may leave its turn without words of the coach.
  expect(voice.state().turns.at(-1)?.assistant || isOver).toBeTruthy();
});

test.each(Object.keys(talkWishes))("in a topic, a spoken `%s` is answered", async (wish) => {
  const voice = await coachVoice();
  reports({ wish, about: "cook", answered: [] });
  await voice.open();
  await voice.talk();
  // A lesson or a task may follow.
  const roles = voice.get().messages.map(({ role }) => role);
  // The greeting, the learner's words and the answer to them, in this order.
  expect(roles.slice(0, 3)).toEqual(["assistant", "user", "assistant"]);
});
