/*
 * Walks one learner's claims through a whole visit, where each step depends on the gate state left
 * by the one before. The collected session ids prove which answers reached the show callback.
 */
import { expect, test } from "vitest";
import "../../../backend/test-device";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { FreeChatClaims } from "./view-gate";

test("the gate lets in what belongs to the conversation on screen, and nothing that something newer has overtaken", () => {
  const shown: string[] = [];
  const claims = new FreeChatClaims("ann", ({ sessionId }) => void shown.push(sessionId));
  const state = (sessionId: string): FreeChatSessionState => ({ sessionId, messages: [], offers: [], stage: "chat" });
  // Nothing is open yet, so the gate has no account to match and the claim never counts.
  expect(claims.beginLoad().current()).toBe(false);
  claims.open();
  const load = claims.beginLoad();
  expect(load.take(state(""))).toBe(false);
  expect(load.take(state("monday"))).toBe(true);
  expect(load.current()).toBe(false);

  const poll = claims.claim("monday");
  expect(poll.take(state("monday"))).toBe(true);
  // The unforced take above left the epoch alone, so this one still counts, and then retires its
  // own claim.
  expect(poll.take(state("monday"), { forced: true })).toBe(true);
  expect(poll.take(state("monday"), { forced: true })).toBe(false);
  expect(claims.claim("monday").take(state("tuesday"))).toBe(true);
  expect(claims.claim("monday").current()).toBe(false);
  const claim = claims.claim("tuesday");
  expect(claim.current()).toBe(true);
  claims.close();
  expect(claim.take(state("tuesday"))).toBe(false);
  expect(shown).toEqual(["monday", "monday", "monday", "tuesday"]);
});
