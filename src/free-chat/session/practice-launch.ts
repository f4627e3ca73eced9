/** Retelling and asking questions aren't open to learners yet. */
export const STANDARD_SEMANTIC_LAUNCH_ENABLED: boolean = false;

/** Which of them the backend has for this learner. */
export type ActivityAvailability = { retell: boolean; questions: boolean };

const semanticPractices: Readonly<Record<string, keyof ActivityAvailability>> = {
  retelling: "retell",
  question_asking: "questions",
};

export function showsPractice(practiceMode: string | undefined, availability?: ActivityAvailability): boolean {
  const needed = semanticPractices[practiceMode ?? ""];
  return !needed || (STANDARD_SEMANTIC_LAUNCH_ENABLED && availability?.[needed] === true);
}
