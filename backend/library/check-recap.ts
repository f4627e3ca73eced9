import { listOf, recordOf, text } from "../../src/common/read-json";
import type { DailyExercise, DailyExerciseResult, DailyPracticeEvent } from "../../src/daily/article-records";
import { correctionLessons } from "../free-chat/coach/correction-lessons";
import { betterVersion, changedWords, mistakesIn } from "../free-chat/coach/corrections/mistakes";
import type { LibraryArticle } from "./library";
import type { Choice, RecapQuestion, Writing } from "./piece";

const questionId = (place: number) => `q${place + 1}`;

/** The questions of an article as the learner gets them. */
export function exercisesOf({ questions }: LibraryArticle): DailyExercise[] {
  return questions.map((question, place) => {
    const exercise = { id: questionId(place), prompt: question.ask };
    return "right" in question
      ? { ...exercise, type: "choice", options: optionsOf(question) }
      : { ...exercise, type: "writing" };
  });
}

/** The right answer has another place in another question, but never moves. */
function optionsOf({ ask, right, wrong }: Choice) {
  const place = ask.length % (wrong.length + 1);
  const texts = [...wrong.slice(0, place), right, ...wrong.slice(place)];
  return texts.map((option, index) => ({ id: "abcdef".charAt(index), text: option }));
}

export type RecapAnswer = { questionId: string; answer: string };

export const recapAnswers = listOf<RecapAnswer>(
  recordOf("dropped", { questionId: text(), answer: text({ min: 1, max: 4000, trim: true }) }),
  { min: 1, max: 50 },
);

/** Checks one answer after another and tells of each at once. */
export function* checkedRecap(
  { questions }: LibraryArticle,
  answers: readonly RecapAnswer[],
): Generator<DailyPracticeEvent> {
  const results: DailyExerciseResult[] = [];
  for (const answer of answers) {
    const question = questions.find((_, place) => questionId(place) === answer.questionId);
    if (!question) continue;
    const result = { questionId: answer.questionId, ...checked(question, answer.answer) };
    results.push(result);
    yield { type: "partial", data: { grade: { feedback: result.explanation } } };
    yield { type: "progress", questionId: result.questionId, result };
  }
  const correct = results.filter((result) => result.correct).length;
  yield { type: "done", results, summary: { total: results.length, correct } };
}

type Checked = Omit<DailyExerciseResult, "questionId">;

function checked(question: RecapQuestion, answer: string): Checked {
  if (!("right" in question)) return checkedWriting(question, answer);
  const correctOptionId = optionsOf(question).find((option) => option.text === question.right)?.id;
  return { correct: answer === correctOptionId, correctOptionId, explanation: question.because, notes: [] };
}

/** Nobody here can judge an answer: the learner reads what one could say, and it never counts as a match. */
function checkedWriting({ says = [] }: Writing, answer: string): Checked {
  const correctedAnswer = betterVersion(answer);
  return {
    correct: false,
    explanation:
      says.length > 0
        ? `You could say that ${says.join(", and that ")}.`
        : "There is no wrong answer to this one. Thank you for yours.",
    ...(correctedAnswer && { correctedAnswer }),
    notes: mistakesIn(answer).map((mistake) => ({
      kind: mistake.lesson,
      ...changedWords(mistake),
      explain: correctionLessons[mistake.lesson].rule[0],
    })),
  };
}
