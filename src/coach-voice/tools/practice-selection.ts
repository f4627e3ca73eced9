import type { JsonRecord } from "../../common/read-json";

/** How the backend is asked for a practice that the learner chose on the screen. */
export function practiceSelectionRequest(
  sessionId: string,
  callId: string,
  practiceId: string,
): { path: string; body: JsonRecord } {
  if (!sessionId || !callId || !practiceId) throw new Error("Missing practice selection binding");
  if (practiceId === "picture") return { path: "voice/practice", body: { sessionId, callId, kind: "picture" } };
  const args = { id: practiceId };
  return { path: "voice/tool", body: { sessionId, callId, name: "offer_practice", args } };
}
