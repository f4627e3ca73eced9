type VisitSteps = {
  /** False once the learner has gone elsewhere. */
  current?(): boolean;
  /** Saves the conversation and gives its id, if anything was said. */
  prepare(): Promise<string | undefined>;
  finish(conversationId: string): unknown;
  /** True when the learner is being asked, whose answer leads on. */
  offerAchievement?(conversationId: string): Promise<boolean>;
  returnToParent(review: boolean, conversationId?: string): unknown;
};

/** Ends the conversation of a free-chat card and leads back, at once or by way of its achievement. */
export async function finishMaterialVisit(steps: VisitSteps, review = false): Promise<void> {
  const current = () => steps.current?.() ?? true;
  if (!current()) return;
  const id = await steps.prepare();
  if (!current()) return;
  if (id) {
    await steps.finish(id);
    if (!current()) return;
    const offered = await steps.offerAchievement?.(id).catch(() => false);
    if (offered || !current()) return;
  }
  await steps.returnToParent(review, id);
}

type ReturnSteps = { current(): boolean; returnToParent(review: boolean): Promise<boolean> };

/** The learner's answer to an achievement leads back once; after a failure it can be given again. */
export function createMaterialAchievementReturn({ current, returnToParent }: ReturnSteps) {
  let answered = false;
  return {
    async confirm(review: boolean): Promise<boolean> {
      if (answered || !current()) return false;
      answered = true;
      try {
        answered = await returnToParent(review);
        return answered;
      } catch (error) {
        answered = false;
        throw error;
      }
    },
  };
}
