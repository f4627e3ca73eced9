/*
 * Takes drafts through attaching, sending and restoring, with alerts, settings and pictures mocked
 * so that no device is asked. Each test hands in its own sending function and so decides whether a
 * message is accepted, refused or fails.
 */
import "../../../backend/test-device";
import { beforeEach, expect, test, vi } from "vitest";
import type { MaterialAttachment } from "../../chat/chat-message";
import { showAlert } from "../../platform/alerts";
import { askForCamera, choosePicture } from "../../platform/pictures";
import { MessageDraft } from "./message-draft";

// Vitest lifts these calls above the imports, so the draft gets the mocks although it is imported
// earlier.
vi.mock("../../platform/alerts", () => ({ showAlert: vi.fn() }));
vi.mock("../../platform/app-settings", () => ({ openAppSettings: vi.fn() }));
vi.mock("../../platform/pictures", () => ({ askForCamera: vi.fn(async () => true), choosePicture: vi.fn() }));

// Forgets the recorded calls, which the tests count, but keeps the answers that mocks were given;
// a test that depends on an answer has to set it.
beforeEach(() => void vi.clearAllMocks());

const shared: MaterialAttachment = { kind: "text", text: "My holiday", intent: "correct" };
/**
 * Exactly the longest image that is accepted; one character more is refused.
 */
const largest = "A".repeat(2_000_000);

test.for<[name: string, picture: string | undefined, alert: string | undefined]>([
  ["a photo", "AAAA", undefined],
  ["the largest photo", largest, undefined],
  ["a larger photo", `${largest}A`, "Couldn't add the photo"],
  ["a photo that can't be read", "", "Couldn't add the photo"],
  ["no photo after all", undefined, undefined],
])("%s takes the place of what was attached only if it can be sent", async ([, picture, alert]) => {
  vi.mocked(choosePicture).mockResolvedValue(picture);
  const draft = new MessageDraft();
  draft.attach(shared);
  const added = draft.addPhoto("library", "en");
  // Checked before awaiting: the flag must be up at once, as the composer locks itself by it.
  expect(draft.state.get().addingPhoto).toBe(true);
  await added;
  // No picture and an unreadable one are both falsy, so either leaves the shared text in place;
  // only the unreadable one raises an alert.
  const photo = picture && !alert ? { kind: "photo", image: picture } : shared;
  expect(draft.state.get()).toMatchObject({ attachment: photo, addingPhoto: false });
  expect(vi.mocked(showAlert).mock.calls.map(([title]) => title)).toEqual(alert ? [alert] : []);
});

test("without leave to use the camera, the way to the settings is offered", async () => {
  vi.mocked(askForCamera).mockResolvedValue(false);
  const draft = new MessageDraft();
  await draft.addPhoto("camera", "en");
  expect(choosePicture).not.toHaveBeenCalled();
  expect(showAlert).toHaveBeenCalledWith("Camera access needed", expect.anything(), [
    expect.objectContaining({ text: "Cancel" }),
    expect.objectContaining({ text: "Open Settings" }),
  ]);
  expect(draft.state.get()).toMatchObject({ attachment: undefined, typing: false, addingPhoto: false });
});

test("a message goes once, and stays when it wasn't taken", async () => {
  const draft = new MessageDraft();
  draft.write(" Hello ");
  // One outcome for each call that gets through: a failure, a refusal, then acceptance.
  const outcomes = [() => Promise.reject(new Error("offline")), async () => false, async () => true];
  const send = vi.fn(() => outcomes.shift()!());
  // The second call finds the first under way and gives false without using up an outcome. The
  // rejection also becomes false instead of being thrown.
  expect(await Promise.all([draft.send(send), draft.send(send)])).toEqual([false, false]);
  // The text is passed on untrimmed.
  expect(send.mock.calls).toEqual([[" Hello ", undefined]]);
  await draft.send(send);
  expect(draft.state.get()).toMatchObject({ text: " Hello ", sending: false });
  await draft.send(send);
  expect(draft.state.get()).toMatchObject({ text: "", sending: false });
});

test("a photo that couldn't be sent is still there when its conversation opens again, until it is sent or removed", async () => {
  const photo: MaterialAttachment = { kind: "photo", image: "A".repeat(16) };
  // Uses a new draft every time, so what it shows must have been kept outside the old one.
  const reopened = async (conversation = "market") => {
    const draft = new MessageDraft();
    await draft.restore(conversation);
    return draft;
  };
  const draft = new MessageDraft();
  draft.attach(photo);
  draft.write("Look!");
  await draft.send(async () => false, "market");
  // What is kept belongs to its own conversation and doesn't turn up in another.
  expect((await reopened("station")).state.get().attachment).toBeUndefined();
  const again = await reopened();
  // Restoring also switches to writing, where the text can be seen.
  expect(again.state.get()).toMatchObject({ text: "Look!", attachment: photo, typing: true });
  await again.send(async () => true, "market");
  expect((await reopened()).state.get().attachment).toBeUndefined();

  draft.attach(photo);
  await draft.send(async () => false, "market");
  // Without an argument, this removes the attachment and its kept copy too.
  draft.attach();
  expect((await reopened()).state.get().attachment).toBeUndefined();
});
