/*
 * Runs a real `ReadingRealtimeClient` against a model played by hand, and holds the tools, reviews
 * and backend answers that such tests begin with. What the client sends, reports and saves is kept
 * in arrays; `take`, `call`, `speak` and `end` feed it the events of the service. A usual turn is
 * `take`, then an answer to the request that the client has sent by then. `freeChat` adds the
 * dependencies of a free chat to the same connection.
 */
import type { FreeChatReviewContext } from "../../learning/review/review-records";
import type { RealtimeEvent, RealtimeResponse, RealtimeTool, SentEvent } from "./realtime-event";
import type { StoryPhase } from "./story-moment";
import { mobileStoryResponse } from "./story-protocol";
import { ReadingRealtimeClient } from "./turn-client";
import type { ReadingRealtimeDependencies, ReadingTurn } from "./turn-client-types";

export const NO_RECOGNITION = { intent: null, needsClarification: false, signals: [], profileFacts: [] };

/** The session tool of a free chat whose turns are recognised. */
export const recognisingTool: RealtimeTool = {
  type: "function",
  name: "set_reading_extensions",
  parameters: {
    type: "object",
    properties: { recognition: { type: "object" }, latestLearnerText: { type: "string" }, flow: { type: "string" } },
    required: ["recognition", "latestLearnerText", "flow"],
    additionalProperties: false,
  },
};

/** The session tool of a conversation in which nothing is recognised. */
export const plainTool: RealtimeTool = {
  type: "function",
  name: "set_reading_extensions",
  parameters: { type: "object", properties: {} },
};

/**
 * Declares the recognition alone, without the learner's text and the flow that `recognisingTool`
 * also requires.
 */
export const cardSearchTool: RealtimeTool = {
  type: "function",
  name: "find_free_chat_cards",
  parameters: { type: "object", properties: { recognition: { type: "object" } }, required: ["recognition"] },
};

/**
 * A connection whose model answers by hand: what the client sends is kept, and each answer is for its last request.
 * `rewrite` stands for what the voice session makes of the events of a compiled connection.
 */
export function playedConnection(
  session: Partial<ReadingRealtimeDependencies> = {},
  tools: RealtimeTool[] = [recognisingTool, cardSearchTool],
  rewrite = (event: SentEvent, _turn?: ReadingTurn) => event,
) {
  const sent: RealtimeEvent[] = [];
  // Statuses, errors, notices and silent turns share this list, so a test can check their order
  // among each other.
  const reports: string[] = [];
  const saved: ReadingTurn[] = [];
  let ids = 0;
  // `session` is spread last and wins over these defaults. A test that passes its own `send`
  // leaves `sent` empty, and `request` then returns an empty object.
  const dependencies: ReadingRealtimeDependencies = {
    // `client` is declared further down, so this must not run while the client is being
    // constructed. Before the first turn `rewrite` gets undefined.
    send: (event) => sent.push(rewrite(event, client.turns.at(-1)) as RealtimeEvent),
    id: () => `turn-${++ids}`,
    changed: () => {},
    completed: (turn) => saved.push(turn),
    status: (status) => reports.push(status),
    // An error ends the connection, whereas a recoverable one is only noted.
    error: (message) => {
      reports.push(`error: ${message}`);
      client.close();
    },
    recoverableError: (notice) => reports.push(`notice: ${notice}`),
    nobodySpoke: (reason = "nobody spoke") => reports.push(reason),
    instructions: () => "Be kind.",
    ...session,
  };
  const client = new ReadingRealtimeClient(dependencies);
  // Handled at once, so that a test starts with a session that has its instructions and tools.
  client.handle({
    type: "session.created",
    session: { instructions: "Be kind.", tools, audio: { output: { speed: 1 } } },
  });

  const requests = () => sent.filter((event) => event.type === "response.create").map((event) => event.response ?? {});
  const request = () => requests().at(-1) ?? {};
  let responses = 0;
  const end = (output: RealtimeResponse["output"], status = "completed") => {
    // The metadata is that of the last request, so a response cannot be given to an older one. A
    // test has to answer each request before the client sends the next.
    const response = { id: `response-${++responses}`, metadata: request().metadata };
    client.handle({ type: "response.created", response });
    client.handle({ type: "response.done", response: { ...response, status, output } });
  };

  return {
    client,
    session: dependencies,
    sent,
    reports,
    saved,
    requests,
    request,
    /** What the model read of its calls, in order. */
    outputs: () =>
      sent
        .filter(({ item }) => item?.type === "function_call_output")
        .map(({ item }) => JSON.parse(item?.output ?? "") as Record<string, unknown>),
    // The item id is built after the commit, so it counts the turn that the commit may have added:
    // the first becomes "audio-1".
    take() {
      client.commitAudio();
      client.handle({ type: "input_audio_buffer.committed", item_id: `audio-${client.turns.length}` });
    },
    call(name: string, values: Record<string, unknown>) {
      // The counter rises only in `end`, so the first call is "call-0" within "response-1". Later
      // calls differ, since every response raises the counter.
      const call = { type: "function_call", name, call_id: `call-${responses}`, arguments: JSON.stringify(values) };
      end([call]);
    },
    end,
    // The text arrives through the transcript events alone; `response.done` has an empty output.
    // Another `status` plays a reply that broke off after its words were heard.
    speak(transcript: string, status = "completed") {
      const response = { id: `response-${++responses}`, metadata: request().metadata };
      const text = { response_id: response.id, item_id: "reply" };
      client.handle({ type: "response.created", response });
      client.handle({ type: "output_audio_buffer.started", response_id: response.id });
      for (const delta of transcript.split(/(?= )/)) {
        client.handle({ type: "response.output_audio_transcript.delta", ...text, delta });
      }
      client.handle({ type: "response.output_audio_transcript.done", ...text, transcript });
      client.handle({ type: "response.done", response: { ...response, status, output: [] } });
      // The sound ends after the response is done, so a client that waits for playback has to wait
      // for this event.
      client.handle({ type: "output_audio_buffer.stopped", response_id: response.id });
    },
  };
}

/** The review of a chat in which nothing is due. */
export const quietReview: FreeChatReviewContext = {
  status: "chat",
  baseline: 0,
  through: -1,
  completedTurns: 1,
  turnsSinceReview: 1,
  invitation: "not_due",
  inviteAfterTurns: 6,
  repeatAfterTurns: 8,
  repeatEnabled: true,
  maxDeclines: 2,
  practiceStyle: "repeat_first_bounded_application",
  points: [],
  index: 0,
  sources: [],
  practiceSources: [],
};

/** A free chat under the backend's policy; its recognitions are carried out as plain conversation. */
export function freeChat(session: Partial<ReadingRealtimeDependencies> = {}, tools?: RealtimeTool[]) {
  // What a test passes in `session` replaces the answers below one by one. Without `tools`, the
  // default pair of `playedConnection` applies.
  return playedConnection(
    {
      freeChat: true,
      freeChatPolicyMode: () => "min-v1",
      freeChatRecognitionInstructions: () => "Recognise.",
      freeChatConversationInstructions: () => "Talk.",
      cardSearchVersion: () => 3,
      searchCards: async () => ({ sessionInstructions: "Offer.", cards: [] }),
      // Gives the request's own id back in the reply, so each answer belongs to the turn that
      // asked.
      dispatchRecognition: async (requestId) => ({
        ok: true,
        persisted: false,
        recognitionExecution: { routing: { status: "no_intent", handler: null, reason: null } },
        conversationReply: { requestId, status: "prepared", instructions: "Answer in one sentence." },
      }),
      learningReview: () => quietReview,
      ...session,
    },
    tools,
  );
}

/** Lets everything that waits for a resolved promise go on. */
export const settled = () => new Promise((resolve) => setTimeout(resolve));

/** What a compiled story sends in place of an event about its first part. */
export function toldStory(event: SentEvent, turn: ReadingTurn | undefined, phase: StoryPhase = "reply") {
  // Fits as `rewrite` of `playedConnection`, which passes only the event and the turn, so the
  // phase is then "reply". Another phase needs a function around this one.
  return mobileStoryResponse("Tell.", event, turn, "story", 0, phase, false);
}
