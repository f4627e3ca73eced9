/*
 * Follows spoken conversations through the whole home: ended, left, opened again, or cut off from
 * saving. Each test gets a new coach and home from enter, and most begin with talk, which opens a
 * topic and says something. Faults come through network.answer or backend.faults. Many orders are
 * started without being awaited, because the test has to let time pass, with pass, until or reach,
 * before their outcome shows.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { backend, network, requests } from "../../../../backend/test-device";
import { ApiError } from "../../../api/api-error";
import { api } from "../../../api/client";
import type { ChatMessage } from "../../../chat/chat-message";
import { coachVoice } from "../../../coach-voice/played-coach.fixture";
import { pause } from "../../../common/pause";
import { showAlert } from "../../../platform/alerts";
import { line } from "../../../realtime/session/played-line.fixture";
import { pass, until } from "../../../realtime/session/played-voice.fixture";
import { CoachHome } from "../coach-home";
import { scriptedEngine } from "./scripted-engine.fixture";

// The home with the real voice of the coach, which connects by itself whenever it may.
vi.mock("../../../platform/alerts", () => ({ showAlert: vi.fn() }));

let coach: Awaited<ReturnType<typeof coachVoice>>;
let home: CoachHome;
let stop = () => {};

// The wrapper matters: Vitest hands its context to a hook, and enter would take that for an
// account id.
beforeEach(() => enter());
afterEach(() => {
  stop();
  network.answer = undefined;
  vi.clearAllMocks();
});

/**
 * With the id of an earlier account this is a new start of the app for the same learner. The
 * former home is stopped first, so that two don't run side by side.
 */
async function enter(accountId?: string) {
  stop();
  coach = await coachVoice(accountId);
  home = new CoachHome({
    accountId: coach.accountId,
    languageProfile: { nativeLanguage: "zh", targetLanguage: "en" },
    onLogout() {},
    engines: { voice: coach.engine, text: scriptedEngine("text", []).engine },
  });
  stop = home.start();
}

const state = () => home.topics.state.get();
/**
 * A count that stays at 1 shows that nothing has connected a second time.
 */
const connections = () => requests.filter(({ url }) => url.endsWith("voice/session")).length;
const finished = () => until(() => expect([state().finishing, state().returning]).toEqual([false, false]));

/** Opens the topic and says something about it; gives the id of the conversation. */
async function talk(opened: Promise<void>): Promise<string> {
  // Both are awaited together, since the coach may begin to speak before the opening resolves, and
  // a later wait could miss it.
  await Promise.all([opened, coach.reach("speaking")]);
  await coach.reach("listening");
  await coach.talk();
  return coach.get().sessionId!;
}

test("after the end of a card's conversation nobody speaks, also while the way back fails", async () => {
  const card = { sessionId: "chat", selectionId: "visit", resumeVoice: true };
  await talk(home.topics.openFromCard("lost-luggage", card));
  for (let turn = 0; turn < 2; turn++) await coach.talk();
  void home.topics.end.finish();
  await finished();
  expect(state().cardAchievement).toBeDefined();
  void home.topics.cards.confirm(false);
  await finished();
  await pass(10);
  expect(state().returnError).toMatch(/./);
  // Neither the end nor the failed way back may connect the voice again, although the card had
  // asked for voice.
  expect([connections(), coach.get().status]).toEqual([1, "idle"]);
});

test("what was said right before the learner went to another room is answered there, unheard", async () => {
  await talk(home.topics.opening.open("lost-luggage"));
  coach.get().pressToTalk();
  await pass(1);
  coach.get().releaseToTalk();
  home.navigateTo("chat2");
  await coach.reach("speaking");
  // No update restarts the app under it.
  expect([line.muted, home.topics.live.get()]).toEqual([true, true]);
  // The conversation counts as live until the unheard answer is over, and only then comes to rest.
  await coach.reach("idle");
  expect(home.topics.live.get()).toBe(false);
});

test("what was said right before a topic from the history begins once more is understood first", async () => {
  const id = await talk(home.topics.opening.open("lost-luggage"));
  await coach.hold();
  home.navigateTo("history");
  void home.topics.opening.relearn("two-offers");
  await until(() => expect(state().topic?.id).toBe("two-offers"));
  await coach.reach("listening");
  const { messages } = await api(`conversations/${id}`);
  // One line comes from talk and one from the hold right before leaving; both must be in the old
  // conversation although the new topic has begun.
  expect((messages as ChatMessage[]).filter(({ role }) => role === "user")).toHaveLength(2);
});

test("whoever comes back instead of taking up another conversation talks on", async () => {
  const id = await talk(home.topics.opening.open("lost-luggage"));
  await coach.hold();
  home.navigateTo("history");
  await pass(0.1);
  void home.topics.opening.relearn("two-offers");
  // A tenth of a second leaves the new opening under way, so the return to the coach has to call
  // it off.
  await pass(0.1);
  home.navigateTo("coach");
  await coach.reach("speaking");
  await coach.reach("listening", { sessionId: id });
  // Still the first connection: the old conversation was kept, not opened again.
  expect(connections()).toBe(1);
});

test("a conversation that can't be ended goes on, whoever wanted its end", async () => {
  const id = await talk(home.topics.opening.open("lost-luggage"));
  const said = coach.get().messages.length;
  const failed = new ApiError("Closed for a moment.", 403);
  backend.faults.fail(`conversations/${id}/finish`, failed);
  void home.topics.end.finish();
  await finished();
  await coach.reach("listening", { sessionId: id });
  expect(showAlert).toHaveBeenCalledWith("Couldn't end the conversation", "Closed for a moment.");

  backend.faults.fail(`conversations/${id}/finish`, failed);
  // Nobody calls finish here. The talk goes on until the conversation comes to its own end and
  // that failure brings the second alert. The limit of eight turns lets the test fail if no such
  // end comes.
  for (let turn = 0; turn < 8 && vi.mocked(showAlert).mock.calls.length < 2; turn++) await coach.talk();
  await finished();
  await coach.reach("listening", { sessionId: id });
  expect(showAlert).toHaveBeenCalledTimes(2);
  expect(coach.get().messages.length).toBeGreaterThan(said);

  void home.topics.end.finish();
  await finished();
  expect(state()).toMatchObject({ ended: true, reviewSessionId: id });
});

test("a conversation that can't be ended without its last words can be once they have arrived", async () => {
  const id = await talk(home.topics.opening.open("lost-luggage"));
  // Only the saving of spoken words fails; all other requests reach the backend, so the end is
  // held up by the missing words alone.
  network.answer = (request) =>
    request.url.endsWith("voice/save") ? new Response("{}", { status: 503 }) : backend.fetch(request);
  await coach.talk();
  void home.topics.end.finish();
  await finished();
  expect(showAlert).toHaveBeenCalledWith("Couldn't end the conversation", expect.stringContaining("hasn't synced"));
  // More than an hour later the topic is still open: an end that failed isn't carried out
  // belatedly, and the learner has to ask again.
  await pass(5000);
  expect(state().ended).toBe(false);
  network.answer = undefined;
  coach.get().retrySave();
  await until(() => expect(coach.get().sync).toBe(""));
  void home.topics.end.finish();
  await until(() => expect(state()).toMatchObject({ ended: true, reviewSessionId: id }));
});

test("another native language leads to a choice of topics; one that can't be saved changes nothing", async () => {
  const id = await talk(home.topics.opening.open("lost-luggage"));
  home.navigateTo("settings");
  backend.faults.fail("languages", new ApiError("Closed for a moment.", 403));
  const save = async () => {
    void home.languages.save({ nativeLanguage: "fr", targetLanguage: "en" });
    await until(() => expect(home.languages.state.get().saving).toBe(false));
    home.navigateTo("coach");
  };
  // The first save meets the fault, so the same conversation goes on. The second succeeds and
  // leaves no accepted topic and no messages.
  await save();
  await coach.reach("listening", { sessionId: id });
  home.navigateTo("settings");
  await save();
  await pass(10);
  expect([state().accepted, coach.get().status, coach.get().messages]).toEqual([false, "idle", []]);
});

type Saving = (request: Request) => Response | Promise<Response>;
const fails: Saving = () => Promise.reject(new TypeError("Network request failed"));
/**
 * Arrives in the end, but eight seconds late, so the learner can leave and come back while it is
 * on its way.
 */
const takesLong: Saving = async (request) => {
  await pause(8000);
  return backend.fetch(request);
};

const saves = (answer: Saving) => {
  // Replaces the former answer as a whole, so a later call also lifts the fault that an earlier
  // one set.
  network.answer = (request) => (request.url.endsWith("voice/save") ? answer(request) : backend.fetch(request));
};

test.each<[when: string, saving: Saving, meanwhile?: () => unknown]>([
  ["right away, while its first save is on the way", takesLong],
  ["once its words can be saved", fails],
  ["after another one whose words wait, too", fails, () => talk(home.topics.opening.open("two-offers"))],
  ["after a new start of the app", fails, () => enter(coach.accountId)],
])("a topic that its learner opens again goes on: %s", async (_when, saving, meanwhile) => {
  // An earlier talk about the same is still open, too.
  await talk(home.topics.opening.open("lost-luggage"));
  // The first talk is saved before the trouble starts, so the backend knows it while the second
  // one's words still wait. Opening the topic again must find the second, not the one that is
  // easier to find.
  await coach.get().flushSaves();
  saves(saving);
  const id = await talk(home.topics.opening.relearn("lost-luggage"));
  // Copied now, because a new start of the app replaces the coach, and the new one has to show the
  // same words.
  const said = coach.get().messages.map(({ content }) => ({ content }));
  home.navigateTo("daily");
  await meanwhile?.();
  home.navigateTo("daily");
  // Only failing saves need lifting; the slow ones arrive by themselves.
  if (saving === fails) network.answer = undefined;
  void home.topics.opening.open("lost-luggage");
  await coach.reach("listening", { sessionId: id });
  expect(coach.get().messages).toMatchObject(said);
});

test.each<[does: string, saving: Saving, goesOn: boolean]>([
  ["goes on once they have arrived", (request) => pause(3000).then(() => backend.fetch(request)), true],
  ["stays as it was where they can't be saved, and another one begins", fails, false],
  ["stays as it was where that takes too long", () => new Promise(() => {}), false],
])("a topic that is opened again in writing while its spoken words wait %s", async (_does, saving, goesOn) => {
  const id = await talk(home.topics.opening.open("lost-luggage"));
  await coach.get().flushSaves();
  saves(fails);
  // Spoken while saving fails, so these words are sure to wait on the device. The answer that the
  // case is about is set only afterwards.
  await coach.talk();
  const said = coach.get().messages.map(({ content }) => ({ content }));
  const kept = async () => (await api(`conversations/${id}`)).messages;
  saves(saving);
  home.navigateTo("chat2");
  const card = { sessionId: "chat", selectionId: "visit", resumeVoice: false };
  void home.topics.openFromCard("lost-luggage", card);
  await until(() => expect([state().parent, home.topics.session.get().status]).toEqual([card, "listening"]));
  // The written engine may take up the same conversation only if the spoken words have arrived;
  // otherwise it must have an id of its own.
  expect(home.topics.session.get().sessionId === id).toBe(goesOn);
  if (goesOn) expect(await kept()).toMatchObject(said);
});

test("nobody waits in a topic for the words of the one before", async () => {
  const before = await talk(home.topics.opening.open("lost-luggage"));
  // Saves that name the earlier conversation get no answer at all, while those of the new one go
  // through.
  network.answer = async (request) =>
    request.url.endsWith("voice/save") && (await request.clone().text()).includes(before)
      ? new Promise(() => {})
      : backend.fetch(request);
  await coach.talk();
  const id = await talk(home.topics.opening.open("two-offers"));
  const text = "Dear Ann, I have two offers and can't decide.";
  const shared = vi.fn();
  // Not awaited, so that a wait for the earlier words shows as a missing call after two seconds
  // instead of a test that hangs.
  void coach.get().sendMaterial("Help me.", { kind: "text", text, intent: "discuss" }).then(shared);
  await pass(2);
  expect(shared).toHaveBeenCalledWith(true);
  await coach.reach("listening");
  void home.topics.end.finish();
  await pass(2);
  expect(state()).toMatchObject({ ended: true, reviewSessionId: id });
});
