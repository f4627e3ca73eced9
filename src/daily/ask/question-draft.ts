import { registerAccountCleanup } from "../../api/account-cleanup";
import { captureLearningContext } from "../../api/learner";
import { Store } from "../../common/store";

type QuestionDraft = { text: string };

/** For each learner, by article. */
const drafts = new Map<string, Map<string, Store<QuestionDraft>>>();
registerAccountCleanup((accountId) => void drafts.delete(accountId));

/** What the learner is about to ask about an article. It waits there, behind a question that fails meanwhile. */
export function questionDraft(articleId: string): Store<QuestionDraft> {
  const { accountId = "" } = captureLearningContext();
  const own = drafts.get(accountId) ?? new Map<string, Store<QuestionDraft>>();
  drafts.set(accountId, own);
  const draft = own.get(articleId) ?? new Store({ text: "" });
  own.set(articleId, draft);
  return draft;
}
