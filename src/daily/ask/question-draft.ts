import { registerAccountCleanup } from "../../api/account-cleanup";
import { captureLearningContext } from "../../api/learner";
import { Store } from "../../common/store";
import { unansweredQuestions } from "../../realtime/session/article/unanswered-questions";

type QuestionDraft = { text: string };

/** For each learner, by article. */
const drafts = new Map<string, Map<string, Store<QuestionDraft>>>();
registerAccountCleanup((accountId) => void drafts.delete(accountId));

const learner = () => captureLearningContext().accountId ?? "";

/** What the learner is about to ask about an article. It waits there, behind a question that fails meanwhile. */
export function questionDraft(articleId: string): Store<QuestionDraft> {
  const accountId = learner();
  const own = drafts.get(accountId) ?? new Map<string, Store<QuestionDraft>>();
  drafts.set(accountId, own);
  const draft = own.get(articleId) ?? new Store({ text: "" });
  own.set(articleId, draft);
  return draft;
}

/** Puts words back into the field that have no answer, before what stands there. */
export function takeBack(draft: Store<QuestionDraft>, words: string): void {
  draft.patch({ text: [words, draft.get().text].join("\n").trimEnd() });
}

/** Takes back what an earlier run of the app left without an answer; true if there was anything. */
export async function takeBackFromBefore(articleId: string): Promise<boolean> {
  const draft = questionDraft(articleId);
  const left = await unansweredQuestions(learner()).fromBefore(articleId);
  for (const words of left) takeBack(draft, words);
  return left.length > 0;
}

/** The learner has deleted what they asked in vain. */
export function giveUpQuestion(articleId: string): void {
  unansweredQuestions(learner()).giveUp(articleId);
}
