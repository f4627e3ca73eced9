import { expect, onTestFinished, test } from "vitest";
import type { VoiceOption } from "../../src/settings/preferences";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { flite } from "../mouth/flite";

const [ava, daniel] = ["Ava", "Daniel"].map((label) => ({ id: label.toLowerCase(), label, recommended: false }));

test("a chosen voice that has gone gives way to the first one until it is back, and stops nobody from choosing", async () => {
  const mouth = { ...flite, voices: [ava, daniel] as VoiceOption[] };
  const backend = createBackend({ mouth });
  onTestFinished(() => backend.close());
  const { ask } = await chattingLearner(backend);
  const { preferences } = await ask("preferences", { ttsVoice: "daniel" });
  expect(preferences.ttsVoice).toBe("daniel");
  mouth.voices = [ava!];
  expect((await ask("preferences")).preferences.ttsVoice).toBe("ava");
  // The page has been open since before.
  const saved = await ask("preferences", { ...preferences, captions: true });
  expect(saved.preferences).toMatchObject({ ttsVoice: "ava", captions: true });
  mouth.voices = [ava!, daniel!];
  expect((await ask("preferences")).preferences.ttsVoice).toBe("daniel");
});
