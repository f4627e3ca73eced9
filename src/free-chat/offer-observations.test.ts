/*
 * Checks what the observation controller tells and how often. Frames wait in an array instead of
 * running, so a test decides when the controller looks. observed() gives it a list 600 high and a
 * group; look() asks for a check, runs the waiting frames and returns what was told since the last
 * call.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { type OfferGroup, OfferObservationController } from "./offer-observations";

vi.mock("../api/client", () => ({}));

const frames: (() => void)[] = [];
beforeEach(() => {
  frames.length = 0;
  vi.stubGlobal("requestAnimationFrame", (frame: () => void) => frames.push(frame));
  // push returns the new length, so the first frame has handle 1 and index 0. Cancelling leaves a
  // hole there, which look() steps over with its optional call.
  vi.stubGlobal("cancelAnimationFrame", (frame: number) => delete frames[frame - 1]);
});

const box = (top: number, bottom: number) => ({ getBoundingClientRect: () => ({ left: 0, right: 300, top, bottom }) });
const group: OfferGroup = { sessionId: "s", offerGroupId: "g", cardIds: ["a", "b"], enabled: true };

function observed(offers: OfferGroup = group) {
  const told: string[] = [];
  const observations = new OfferObservationController(async ({ event, cardId }) => {
    told.push(`${event} ${cardId}`);
    // Each report fails, so the tests also show that a rejection is swallowed and that a failed
    // report isn't repeated.
    throw new Error("Nobody listens");
  });
  const close = observations.watch(box(0, 600));
  observations.offer(offers);
  const look = () => {
    observations.check();
    for (const frame of frames.splice(0)) frame?.();
    return told.splice(0);
  };
  return { observations, close, look };
}

test("tells once of a card that is half in sight, and again in another group", () => {
  const { observations, look } = observed();
  observations.register("a", box(551, 651));
  // From 551 only 49 of the card's 100 are inside the list, 14700 of 30000 in area, which is too
  // little. From 550 it is 15000, exactly half, and that counts.
  expect(look()).toEqual([]);
  observations.register("a", box(550, 650));
  expect([look(), look()]).toEqual([["visible a"], []]);
  observations.offer({ ...group, offerGroupId: "h" });
  expect(look()).toEqual(["visible a"]);
});

test("tells of a press once, also for a card that was never seen", () => {
  const { observations, look } = observed();
  // Card b has no registered view: a press needs only the group.
  observations.pressed("b");
  observations.pressed("b");
  expect(look()).toEqual(["pressed b"]);
});

test.each([
  ["there is no group", { ...group, offerGroupId: undefined }],
  ["nobody can see the chat", { ...group, enabled: false }],
  ["the card is no longer offered", { ...group, cardIds: ["b"] }],
])("tells nothing when %s", (_case, offers) => {
  const { observations, look } = observed(offers);
  observations.register("a", box(0, 100));
  observations.pressed("a");
  expect(look()).toEqual([]);
});

test("looks once for many questions, and never again once the list is gone", () => {
  const { observations, close, look } = observed();
  observations.register("a", box(0, 100));
  // Registering has already asked for a frame, and these ten checks join it.
  for (let time = 0; time < 10; time++) observations.check();
  expect(frames).toHaveLength(1);
  // Closing cancels that frame and drops the list, so the check within look() asks for no new one.
  close();
  expect(look()).toEqual([]);
});
