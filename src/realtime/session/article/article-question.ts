import { apiNdjson } from "../../../api/client";
import { failureText } from "../../../common/failure-text";
import { type JsonRecord, listOf, record, text } from "../../../common/read-json";
import { randomUuid } from "../../../platform/ids";
import type { InputType } from "../../protocol/turn-client-types";
import { trackFunnel } from "../reports/connection-reports";
import { articleTalk, TakeMark } from "../saving/take-mark";
import { realtimeHistory } from "../turns/realtime-history";
import type { RealtimeVoiceContext } from "../voice-session";
import type { VoiceTurn } from "../voice-state";
import { articlePath } from "./article-path";
import { unansweredQuestions } from "./unanswered-questions";

const NO_ANSWER = "Could not answer";
const words = text();
const cardIds = listOf(text());

/**
 * Asks about the article in writing, without a voice connection; the answer shows while it arrives. False for a question
 * without one, which doesn't stay among the turns.
 */
export async function sendTextOnly(
  session: RealtimeVoiceContext,
  question: string,
  inputType: InputType = "user_question",
): Promise<boolean> {
  const { status, turns } = session.state.get();
  const content = question.trim();
  if (status === "thinking" || status === "speaking" || status === "talking" || !content) return false;
  const { sessionId, options, accountId = "" } = session;
  const { itemId = "" } = options;
  trackFunnel("daily_question", { mode: "text", itemId });
  const unanswered = unansweredQuestions(accountId);
  const asked = unanswered.ask(itemId, {
    sessionId,
    requestId: randomUuid(),
    conversationHistory: realtimeHistory(turns),
    currentInput: { type: inputType, content },
  });
  let turn: VoiceTurn = { id: asked.requestId, user: content, assistant: "", extensions: [], inputType, done: false };
  const show = (change: Partial<VoiceTurn>) => {
    turn = { ...turn, ...change };
    if (session.sessionId === sessionId) session.showTurns([turn]);
  };
  const takeAway = () =>
    session.state.patch({ turns: session.state.get().turns.filter(({ id }) => id !== asked.requestId) });
  // Asked once more, it stands last, without the half of its answer.
  takeAway();
  show({});
  session.goOn();
  // Voice that is about to open, or opens meanwhile, keeps a status of its own.
  session.setStatus(status === "connecting" ? status : "thinking", { error: "" });
  const { statusRevision } = session;
  try {
    await apiNdjson(articlePath(itemId, "ask-stream"), asked, (event) => show(answerSoFar(turn, event)));
    if (!turn.assistant) throw new Error(NO_ANSWER);
  } catch (error) {
    session.showError(failureText(error, NO_ANSWER));
    if (!turn.assistant) {
      takeAway();
      // Something else may have been asked meanwhile, on another visit.
      unanswered.ask(itemId, asked);
    }
  }
  if (turn.done) unanswered.answered(itemId, asked);
  if (turn.assistant) {
    // Half an answer stays on the screen, and the question needn't come back by itself.
    unanswered.giveUp(itemId, asked);
    new TakeMark(accountId, articleTalk("daily", itemId)).answered();
  }
  if (status !== "connecting" && session.statusRevision === statusRevision) session.setStatus("ready");
  return turn.assistant !== "";
}

function answerSoFar(turn: VoiceTurn, event: JsonRecord): Partial<VoiceTurn> {
  switch (event.type) {
    case "delta":
      return { assistant: turn.assistant + (words(event.text) ?? "") };
    case "replace":
      return { assistant: words(event.text) ?? "" };
    case "done": {
      const answer = record(event.answer);
      if (!answer) return {};
      return {
        assistant: words(answer.say) ?? turn.assistant,
        extensions: cardIds(answer.extensions) ?? [],
        done: true,
      };
    }
    case "error":
      throw new Error(words(event.error) || NO_ANSWER);
    default:
      return {};
  }
}
