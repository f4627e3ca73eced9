import { expect, test } from "vitest";
import "../../../backend/test-device";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { FreeChatViewGate } from "./view-gate";

test("the gate lets in what belongs to the conversation on screen, and nothing that something newer has overtaken", () => {
  const shown: string[] = [];
  const gate = new FreeChatViewGate("ann", ({ sessionId }) => void shown.push(sessionId));
  const state = (sessionId: string): FreeChatSessionState => ({ sessionId, messages: [], offers: [], stage: "chat" });
  expect(gate.beginLoad().current()).toBe(false);
  gate.open();
  const load = gate.beginLoad();
  expect(load.take(state(""))).toBe(false);
  expect(load.take(state("monday"))).toBe(true);
  expect(load.current()).toBe(false);

  const poll = gate.claim("monday");
  expect(poll.take(state("monday"))).toBe(true);
  expect(poll.take(state("monday"), { forced: true })).toBe(true);
  expect(poll.take(state("monday"), { forced: true })).toBe(false);
  expect(gate.claim("monday").take(state("tuesday"))).toBe(true);
  expect(gate.claim("monday").current()).toBe(false);
  const claim = gate.claim("tuesday");
  expect(claim.current()).toBe(true);
  gate.close();
  expect(claim.take(state("tuesday"))).toBe(false);
  expect(shown).toEqual(["monday", "monday", "monday", "tuesday"]);
});
