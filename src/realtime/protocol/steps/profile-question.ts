import { hasOnlyKeys, record } from "../../../common/read-json";
import { EMPTY_PROFILE, type ProfileProposal, parseProfileProposal } from "../../../learning/learner-profile";
import type { SilentAnswer } from "../calls/silent-answer";
import type { ToolCall } from "../calls/tool-call";
import { READING_TOOL } from "../offered-tools";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

type Proposal = { proposal: ProfileProposal; ordinary: boolean };

/** What the call says of the learner, until the backend has settled it: once in a turn. */
export function proposedProfile({ work, call }: SilentAnswer): Proposal | undefined {
  if (!work.asksProfile || work.turn.profile || call.name !== READING_TOOL) return undefined;
  const { arguments: args = {} } = call;
  const profile = record(args.profile);
  const sound = profile && !("facts" in args) && hasOnlyKeys(profile, ["question", "response", "facts"]);
  const proposal = (sound && parseProfileProposal(profile)) || { ...EMPTY_PROFILE };
  return { proposal, ordinary: isOrdinary(work, call) };
}

/** The coach asks the learner about themselves only when the backend approves exactly the question proposed. */
export async function settleProfileOrEnd(
  { engine, work }: SilentAnswer,
  { proposal, ordinary }: Proposal,
): Promise<boolean> {
  work.mark("profile_gate_started");
  const approved = await approvedQuestion(engine, work, proposal, ordinary);
  if (!engine.isCurrent(work)) return false;
  work.mark("profile_gate_finished");
  const question = JSON.stringify(approved) === JSON.stringify(proposal.question) ? proposal.question : null;
  work.turn.profile = ordinary ? { ...proposal, question } : { ...EMPTY_PROFILE };
  return true;
}

/** Neither a search nor a review is going on: what the learner says about themselves is meant as such. */
function isOrdinary({ searched, review }: TurnWork, { arguments: args }: ToolCall): boolean {
  const decides = args?.review != null && record(args.review)?.action !== "none";
  return !searched && !decides && (review?.status ?? "chat") === "chat";
}

async function approvedQuestion(
  { port }: TurnEngine,
  work: TurnWork,
  proposal: ProfileProposal,
  ordinary: boolean,
): Promise<unknown> {
  if (!proposal.question) return null;
  try {
    return (await port.prepareProfile?.(work.turn.id, work.index, proposal, ordinary))?.question ?? null;
  } catch {
    return null;
  }
}
