import type { FreeChatReviewSpokenTurn } from "../../learning/review/spoken-review-plan";
import { promptTemplate, promptText } from "../../prompt-policy/prompt-text";
import type { ReadingTurn } from "./turn-client-types";

/** So many of the newest exchanges each request of free chat quotes. */
export const DIALOGUE_TURNS = 4;
const DIALOGUE_LENGTH = 6000;

/** What was said in a turn, or beside the turns and then without an id: there one of the two may have said nothing. */
export type Exchange = Pick<ReadingTurn, "id" | "user" | "assistant" | "done" | "failed">;

/**
 * The newest finished exchanges, oldest first, with words that never got their answer, and what the coach has said
 * unasked since: context for a request that shows the model only the current input.
 */
export function freeChatDecisionDialogue(
  turns: readonly Exchange[],
  currentTurnId: string,
): { user?: string; assistant?: string }[] {
  const dialogue: { user?: string; assistant?: string }[] = [];
  let exchanges = 0;
  let room = DIALOGUE_LENGTH;
  for (let place = turns.length - 1; place >= 0 && exchanges < DIALOGUE_TURNS; place--) {
    const turn = turns[place];
    if (!turn?.done || turn.failed || turn.id === currentTurnId) continue;
    const { id, user, assistant } = turn;
    const [asked, answered] = [user, assistant].map((words) => words.trim() !== "");
    if (id ? !asked || !answered : !asked && (!answered || exchanges > 0)) continue;
    room -= user.length + assistant.length;
    if (room < 0) break;
    dialogue.unshift({ ...(asked && { user }), ...(answered && { assistant }) });
    if (asked) exchanges++;
  }
  return dialogue;
}

/** The kinds of attempt after which a sentence counts as managed. */
export const isSuccess = (kind: string | undefined) => kind === "independent_success" || kind === "supported_success";

/** How the coach delivers its part of a review, and whether the reply rests on that alone, without the learner's input. */
export function reviewDeliveryState(spoken: FreeChatReviewSpokenTurn): { control: string; isolateInput: boolean } {
  const closing = spoken.phase === "resume_chat";
  const choice = spoken.phase === "coach" && spoken.practiceMode === "choice";
  const first = spoken.phase === "coach" && spoken.first;
  const kind = "feedback" in spoken ? spoken.feedback?.assessment.kind : undefined;
  const succeeded = isSuccess(kind);
  const assessed = succeeded || kind === "needs_work";
  const control = [
    promptText(choice ? "offerChoice" : closing ? "closeReview" : "teachPoint"),
    closing ? promptText("noExerciseLeft") : first && promptText("pointNotTriedYet"),
    assessed &&
      promptTemplate(
        "acceptedAssessment",
        kind,
        promptText(succeeded ? "confirmSuccess" : "needsAdjustment"),
        promptText(kind === "supported_success" && "supportedSuccess"),
      ),
  ];
  return {
    control: control.filter(Boolean).join("\n"),
    isolateInput: choice || first || assessed || (closing && spoken.ending !== "no_targets"),
  };
}
