/*
 * Plays free chat turns in which the model's call carries a change of settings, with
 * `changePreferences` standing in for the place where it is saved. `asking` sends the first such
 * call and leaves the save pending, so each test decides when to wait for it. The tests follow the
 * change into the spoken reply and later requests, count how often it is made, and check how the
 * connection ends when it can't be.
 */
import { expect, test, vi } from "vitest";
import { freeChat, plainTool, settled } from "../played-connection.fixture";
import type { SpokenPreferenceReceipt } from "../turn-client-types";

/**
 * The quote has to occur in the learner's words exactly as written, here in "Please speak slower."
 */
const update = { scope: "persistent", explicit: true, quote: "slower", changes: { speed: "slower" } };
/**
 * The two texts serve different moments: `instructions` shapes the reply to this request,
 * `deliveryInstructions` the turns after it.
 */
const saved: SpokenPreferenceReceipt = {
  ok: true,
  persisted: true,
  deliveryInstructions: "Speak slowly.",
  instructions: "Slower from now on.",
};

/**
 * The default applies only to undefined, so passing null sends a first call without a change.
 */
function asking(changePreferences: () => Promise<SpokenPreferenceReceipt>, preferenceUpdate: unknown = update) {
  const chat = freeChat({ changePreferences, dispatchRecognition: undefined, freeChatPolicyMode: () => undefined }, [
    plainTool,
  ]);
  chat.take();
  chat.call("set_reading_extensions", {
    extensions: [],
    requested: false,
    unseenOnly: false,
    latestLearnerText: "Please speak slower.",
    preferenceUpdate,
  });
  return chat;
}

test("a change of settings that the learner asks for is saved before the coach answers, and shapes later turns", async () => {
  const changePreferences = vi.fn(async () => saved);
  const chat = asking(changePreferences);
  // Input stays closed while the save is pending, before anything has been awaited.
  expect(chat.client.inputReady).toBe(false);
  await settled();
  expect(changePreferences).toHaveBeenCalledExactlyOnceWith("turn-1", update, "Please speak slower.");
  expect(chat.outputs()).toMatchObject([{ ok: true }]);
  expect(chat.request().instructions).toMatch(/Slower from now on\.$/);
  chat.speak("Of course.");
  chat.client.sendText("Thanks");
  expect(chat.request().instructions).toContain("\nSpeak slowly.");
  // This call names no change, yet the spoken request after it still ends with the saved delivery
  // text.
  chat.call("set_reading_extensions", { extensions: [], requested: false });
  expect(chat.request()).toMatchObject({ output_modalities: ["audio"] });
  expect(chat.request().instructions).toMatch(/\n\nSpeak slowly\.$/);
});

test("a change is made once, though the model repeats it with every call for the same words", async () => {
  const changePreferences = vi.fn(async () => saved);
  const chat = asking(changePreferences, null);
  chat.speak("I see.");
  chat.client.sendText("Please speak slower and find me a story.");
  const query = {
    query: "a story",
    mode: "any",
    requested: true,
    unseenOnly: false,
    subjects: [],
    excludedSubjects: [],
  };
  chat.call("find_free_chat_cards", { ...query, preferenceUpdate: update });
  await settled();
  // The same change now arrives a second time within one turn, first beside the search and then
  // with the answer. Waiting after both calls gives a second save the chance to show up in the
  // count.
  chat.call("set_reading_extensions", { extensions: [], requested: true, preferenceUpdate: update });
  await settled();
  expect(chat.request()).toMatchObject({ output_modalities: ["audio"] });
  expect(changePreferences).toHaveBeenCalledOnce();
});

// The first case differs from the words only in its capital letter. The stub refuses in both
// cases, so the different reasons show that the quote is judged apart from the result of saving.
test.each([
  [
    "wasn't said",
    { ...update, quote: "Slower" },
    "The setting request could not be verified. Saved settings were not changed.",
  ],
  ["fails", update, "The setting could not be applied. Please check Settings before retrying."],
])("a change that %s ends the connection", async (_case, preferenceUpdate, reason) => {
  const chat = asking(async () => ({ ok: false }), preferenceUpdate);
  await settled();
  expect(chat.reports.at(-1)).toBe(`error: ${reason}`);
  // The learner's words are kept although the turn failed.
  expect(chat.saved).toMatchObject([{ user: "Please speak slower." }]);
});
