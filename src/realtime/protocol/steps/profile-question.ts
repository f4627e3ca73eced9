import { hasOnlyKeys, record } from "../../../common/read-json";
import { EMPTY_PROFILE, type ProfileProposal, parseProfileProposal } from "../../../learning/learner-profile";
import type { SilentAnswer } from "../calls/silent-answer";
import type { ToolCall } from "../calls/tool-call";
import { READING_TOOL } from "../offered-tools";
import { inBackground } from "../turn/background";
import { failTurn } from "../turn/settle-turn";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { backendFirst } from "./backend-first";

/** The coach asks the learner about themselves only when the backend approves exactly the question proposed. */
export function approveProfileQuestion(answer: SilentAnswer): boolean {
  const { engine, work, call } = answer;
  if (!work.asksProfile || work.profileAsked || call.name !== READING_TOOL) return false;
  const proposal = proposedProfile(call);
  const ordinary = isOrdinary(work, call);
  if (backendFirst(answer)) return true;
  work.profileAsked = true;

  const ask = async () => {
    work.mark("profile_gate_started");
    const approved = await approvedQuestion(engine, work, proposal, ordinary);
    if (!engine.isCurrent(work)) return;
    work.mark("profile_gate_finished");
    const question = JSON.stringify(approved) === JSON.stringify(proposal.question) ? proposal.question : null;
    work.turn.profile = ordinary ? { ...proposal, question } : { ...EMPTY_PROFILE };
    answer.again();
  };
  inBackground(engine, work, ask, () => failTurn(engine, work, "The reply could not be prepared. Please retry."));
  return true;
}

function proposedProfile({ arguments: args }: ToolCall): ProfileProposal {
  const profile = record(args?.profile);
  const sound = profile && !("facts" in (args ?? {})) && hasOnlyKeys(profile, ["question", "response", "facts"]);
  return (sound && parseProfileProposal(profile)) || { ...EMPTY_PROFILE };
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
