import { expect, test, vi } from "vitest";
import { keyValueStore } from "../../../backend/test-device";
import { phone } from "../../audio/phone.fixture";
import { coachVoice } from "../../coach-voice/played-coach.fixture";
import { pass } from "../../realtime/session/played-voice.fixture";
import { ActiveTime } from "../../text-voice/active-time";
import { AccountActions } from "./account-actions";

vi.mock("../../platform/alerts", () => ({ showAlert: vi.fn() }));

test("whoever deletes their account in the middle of a topic leaves nothing on the device", async () => {
  const coach = await coachVoice();
  const { accountId, get } = coach;
  const time = new ActiveTime(accountId);
  const stopTime = time.start();
  await coach.open();
  time.follow(get().sessionId, true);
  await coach.hold();
  await coach.reach("speaking");
  const account = new AccountActions({ session: get, onLogout: stopTime });
  const removed = account.remove();
  await pass(30);
  await removed;
  coach.engine.close();
  await pass(30);
  const traces = [...keyValueStore.entries].filter((entry) => entry.join().includes(accountId));
  expect([traces, [...phone.files.keys()].filter((file) => file.endsWith(".wav"))]).toEqual([[], []]);
});
