import { expect, test } from "vitest";
import { type LatencyObservation, ResponseLatency, shouldStartSpokenRecording } from "./response-latency";

function measured() {
  const seen: LatencyObservation[] = [];
  return { seen, latency: new ResponseLatency((observation) => seen.push(observation)) };
}

const text = "response.output_audio_transcript.delta";
const audio = "response.output_audio.delta";

test("each first signal of a reply is measured from the learner's input and from the request", () => {
  const { seen, latency } = measured();
  latency.request(1000, { submittedAt: 400, kind: "text" });
  latency.created("r1", 1200);
  latency.created("r1", 1300);
  latency.audioStarted(1900, "r1", text);
  latency.audioStarted(2000, undefined, audio);
  latency.audioStarted(2100, "r1", text);
  expect(seen).toEqual([
    { responseId: "r1", requestToOutputMs: 900, inputToOutputMs: 1500, inputKind: "text", outputSignal: text },
    { responseId: "r1", requestToOutputMs: 1000, inputToOutputMs: 1600, inputKind: "text", outputSignal: audio },
  ]);
  expect([latency.done("r1"), latency.done("r1")]).toEqual([900, undefined]);
});

test("what can't be right isn't measured", () => {
  const { seen, latency } = measured();
  latency.request(1000, { submittedAt: 1001, kind: "voice" });
  latency.created("r1", 1000);
  latency.audioStarted(1500, "r1", text);
  expect(seen).toEqual([{ responseId: "r1", requestToOutputMs: 500, outputSignal: text }]);
  latency.request(2000);
  latency.created("r2", 2000);
  latency.audioStarted(122_001, "r2");
  latency.created("r3", 3000);
  latency.audioStarted(3100, "r3");
  expect([seen.length, latency.done("r2"), latency.done("r3")]).toEqual([1, undefined, undefined]);
});

test("the coach is recorded from the first sound on", () => {
  expect([text, "response.done"].map((type) => shouldStartSpokenRecording(type, false))).toEqual([true, false]);
  expect(shouldStartSpokenRecording(audio, true)).toBe(false);
});
