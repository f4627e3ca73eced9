import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { memoryOf } from "../memory/learner-memory";
import { modelMind } from "../mind/model-mind";
import { BetterMouth } from "../mouth/better-mouth";
import { SpeechServer } from "../mouth/speech-server";
import { chattingLearner } from "./chatting-learner.fixture";
import { connectionInstructions, conversationInstructions } from "./instructions";

const backend = createBackend();
afterAll(() => backend.close());

test("the coach knows the day where the learner is, and what their settings make of their words", async () => {
  backend.clock.advance(Date.parse("2027-03-01T23:30:00Z") - backend.clock.now());
  const { ask, email } = await chattingLearner(backend);
  const { sessionInstructions, reviewTaskPolicy } = connectionInstructions(backend, email);
  const inWriting = () => conversationInstructions(backend, email, { inWriting: true });
  for (const instructions of [sessionInstructions, reviewTaskPolicy.teaching.instructions, inWriting()]) {
    expect(instructions).toContain("Today is Tuesday, 2027-03-02.");
    expect(instructions).toContain("You remember what they tell about their life and what they like or dislike:");
  }
  const { profile, interests } = memoryOf(backend, email);
  const off = { expectedAccount: email, action: "set_enabled", enabled: false };
  await ask("chat2/profile", { ...off, expectedRevision: profile.revision });
  expect(inWriting()).toContain("You remember what they like or dislike:");
  await ask("chat2/interests", { ...off, expectedRevision: interests.settings.revision });
  expect(inWriting()).toContain("You remember nothing new about them, as they have chosen:");
});

const named = { key: "k", model: "m" };
const here = { ...named, url: "http://localhost:11434/v1" };
const atHome = { ...named, url: "http://192.168.0.7:11434/v1" };

test.each([
  ["nobody but the app", {}, "stay on the computer"],
  ["a model on the same computer", { thinker: here }, "stay on the computer"],
  ["one there that passes all on", { thinker: { ...here, model: "m:1t-cloud" } }, "to the service"],
  ["a model at home", { thinker: atHome }, "on a server of whoever runs this app"],
  ["a model on a service", { thinker: { ...named, url: "https://models.example.com/v1" } }, "to the service"],
  ["a service's ears beside a model at home", { thinker: atHome, ears: named }, "to the service"],
  ["a service's ears alone", { ears: named }, "to the service"],
])("with %s, the coach says who gets the learner's words", async (_who, servers, told) => {
  const { email } = await chattingLearner(backend);
  const context = { ...backend, mind: modelMind(servers, () => {}) };
  expect(conversationInstructions(context, email)).toContain(told);
});

test.each([
  ["here", here, /^(?!.*What you say aloud)/],
  [
    "on a service",
    { ...named, url: "https://voices.example.com/v1" },
    /stay on the computer.+What you say aloud goes to the service/,
  ],
])("with a voice %s, the coach says who gets its own words", async (_where, server, told) => {
  const { email } = await chattingLearner(backend);
  const context = { ...backend, mouth: new BetterMouth(new SpeechServer(server), () => {}) };
  expect(conversationInstructions(context, email).replaceAll("\n", " ")).toMatch(told);
});
