import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { keepReview, reviewRecords } from "../free-chat/reviews/stored-reviews";
import { recordedLearner } from "../text-voice/recorded-learner.fixture";
import { liveLearner } from "../voice/topics/live-learner.fixture";

const backend = createBackend();
afterAll(() => backend.close());

/** The learner has practised this in the chat. */
function practised(learner: string): void {
  const startedAt = new Date(backend.clock.now()).toISOString();
  const known = { sessionId: "chat", startedAt, timeZone: "UTC", learningEvidenceV2From: startedAt };
  const improved = "Could you tell me where my suitcase is?";
  const point = {
    sourceId: "source",
    original: "Where is it my suitcase?",
    improved,
    explanation: "People say it so.",
  };
  const assessment = { kind: "supported_success" as const, quote: improved, requested: false, application: null };
  const tried = { kind: "practice" as const, assessment, modelProvidedBefore: true, index: 0, at: startedAt };
  const said = { requestId: "try", user: improved, assistant: "Yes!", timeZone: "UTC", sessionId: "chat" };
  keepReview(backend, learner, {
    id: `review of ${learner}`,
    ...known,
    points: [point],
    events: [{ ...tried, ...said }],
  });
}

const uses = (learner: string) =>
  reviewRecords(backend, learner).flatMap(({ events }) =>
    events.flatMap(({ kind, user, assistant }) => (kind === "spontaneous_use" ? [{ user, assistant }] : [])),
  );

const turns = [
  "Good evening, I came from Rome.",
  "Could you tell me where my suitcase is?",
  "It's green. Could you tell me where my suitcase is, please?",
];

test("a practised sentence that somebody uses in a topic counts as used, but not one that they say after the coach", async () => {
  const writer = await recordedLearner(backend);
  practised(writer.email);
  await writer.open({ topicId: "lost-luggage" });
  for (const words of turns) await writer.type(words);
  const used = [{ user: turns[2], assistant: expect.stringMatching(/\?$/) }];
  expect(uses(writer.email)).toEqual(used);

  const speaker = await liveLearner(backend);
  practised(speaker.email);
  await speaker.connect({ topicId: "lost-luggage" });
  for (const words of turns) {
    await speaker.take(words);
    await speaker.save();
    await speaker.save();
  }
  expect(uses(speaker.email)).toEqual(used);
});
