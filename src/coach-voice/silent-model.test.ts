/*
 * Lets the model fall silent, refuse or stop early, and checks which status and error the learner
 * then sees. `rooms` brings four kinds of voice to the point where the learner can talk and gives
 * them a common `state`, so one test can run through them all. The other tests stay in a topic:
 * they keep the model from answering, feed in the service's events with `tell`, and let time go by
 * with `pass`. All of them share the one `line`.
 */
import "./played-coach.fixture";
import { afterEach, expect, test } from "vitest";
import type { RealtimeEvent } from "../realtime/protocol/realtime-event";
import { line, tell } from "../realtime/session/played-line.fixture";
import { articleVoice, freeChatVoice, pass, storyVoice, until } from "../realtime/session/played-voice.fixture";
import { coachVoice } from "./played-coach.fixture";

// `line` outlives a test, and an outage that never settles would silence the next one too.
afterEach(() => {
  line.outage = undefined;
});

/** A learner who can talk, in each room that has a live voice. */
const rooms = {
  // The topic's reader is called `get`; handing it out as `state` as well lets the shared test
  // treat it like the others.
  async topic() {
    const coach = await coachVoice();
    await coach.open();
    return { ...coach, state: coach.get };
  },
  async "free chat"() {
    const chat = await freeChatVoice();
    // Not awaited, as `reach` does the waiting.
    void chat.connect();
    await chat.reach("ready");
    return chat;
  },
  async article() {
    const article = await articleVoice();
    void article.connect();
    await article.reach("ready");
    return article;
  },
  async story() {
    const story = await storyVoice();
    void story.connect();
    await story.reach("ready");
    return story;
  },
};
type Room = keyof typeof rooms;

/**
 * A topic carries on, so it asks the learner to repeat; the other rooms need a new connection.
 * Their pattern is open at the end and allows more text after it.
 */
const notice = (room: Room) =>
  room === "topic" ? /^The AI didn't respond\. Please say it again\.$/ : /^No response\. Please reconnect\./;

test.each(Object.keys(rooms) as Room[])("nobody waits for ever for a coach who falls silent: %s", async (room) => {
  const { state, hold } = await rooms[room]();
  await hold(2);
  await until(() => expect(state().status).toBe("speaking"));
  // The line stays open, and nothing more comes.
  line.outage = new Promise(() => {});
  // 59 and then 1 pin the limit down: nothing may show before 60, and the notice must be there at
  // 60.
  await pass(59);
  expect(state()).toMatchObject({ status: "speaking", error: "" });
  await pass(1);
  const status = room === "topic" ? "listening" : "error";
  expect(state()).toMatchObject({ status, error: expect.stringMatching(notice(room)) });
});

/** What the service can tell in place of an answer. */
const refusals: Record<string, (requestId?: string) => RealtimeEvent> = {
  "filters what the coach would say": () => ({
    type: "response.done",
    response: { status: "incomplete", status_details: { reason: "content_filter" }, output: [] },
  }),
  "ends the answer before its first word": () => ({
    type: "response.done",
    response: { status: "incomplete", output: [{ type: "message", content: [{ type: "output_audio" }] }] },
  }),
  "refuses the request": (event_id) => ({ type: "error", error: { code: "invalid_value", event_id } }),
};

test.each(Object.entries(refusals))(
  "when the service %s, the learner reads at once that nothing came",
  async (_what, refusal) => {
    const { get, reach, talk } = await rooms.topic();
    line.model?.misbehave("no_answer");
    await get().sendText("I lost my bag.");
    await reach("thinking");
    // The request has to be the last event sent, because its `event_id` goes into the refusal
    // below.
    await until(() => expect(line.sent.at(-1)?.type).toBe("response.create"));
    // An error that names another event must not end the wait for this answer.
    tell({ type: "error", error: { code: "invalid_value", event_id: "another" } });
    await pass(1);
    expect(get()).toMatchObject({ status: "thinking", error: "" });
    tell(refusal(line.sent.at(-1)?.event_id));
    // Checked without waiting, so the notice has to come while the event is being handled.
    expect(get()).toMatchObject({ status: "listening", error: expect.stringMatching(notice("topic")) });
    await talk();
    expect(get().error).toBe("");
  },
);

test("what a busy service refuses in a topic is asked for again", async () => {
  const { get } = await rooms.topic();
  // Counts just the requests for a response that carry metadata, so others can't distort the
  // numbers.
  const asked = () => line.sent.filter(({ type, response }) => type === "response.create" && response?.metadata);
  line.model?.misbehave("no_answer");
  await get().sendText("I lost my bag.");
  await until(() => expect(asked()).toHaveLength(1));
  // Unlike `invalid_value`, this code leaves the topic thinking without an error, and a second
  // request follows under an id of its own.
  tell({ type: "error", error: { code: "rate_limit_exceeded", event_id: asked()[0]?.event_id } });
  expect(get()).toMatchObject({ status: "thinking", error: "" });
  await until(() => expect(asked()).toHaveLength(2));
  expect(asked()[0]?.event_id).not.toBe(asked()[1]?.event_id);
});

test("a long answer is heard to its end, though the model has told all of it before", async () => {
  const { get, reach } = await rooms.topic();
  line.model?.misbehave("no_answer");
  await get().sendText("Tell me a story.");
  await reach("thinking");
  const transcript = "It is a long story. ".repeat(50);
  // Playing starts, but its end is never told. `response.done` means that the model has finished
  // producing, not that the learner has heard it all.
  tell({ type: "output_audio_buffer.started" });
  const message = { type: "message", content: [{ type: "output_audio", transcript }] };
  tell({ type: "response.done", response: { status: "completed", output: [message] } });
  // The text has 1000 characters, so 100 may pass without a notice, well over the 60 that a silent
  // coach gets. By 400 the wait must be over.
  await pass(100);
  expect(get()).toMatchObject({ status: "speaking", error: "" });
  await pass(300);
  expect(get()).toMatchObject({ status: "listening", error: expect.stringMatching(notice("topic")) });
});

test("a topic goes on after a model that says nothing, whatever the learner did", async () => {
  const { get, reach, talk } = await rooms.topic();
  // Both acts run in the same conversation, so the second also shows that the first silence left
  // nothing behind.
  for (const act of [() => get().sendText("I lost my bag."), () => get().requestPractice("picture")]) {
    line.model?.misbehave("no_answer");
    await act();
    await reach("thinking", { error: "" });
    await reach("listening", { error: "The AI didn't respond. Please say it again." });
    await talk();
    expect(get().error).toBe("");
  }
});
