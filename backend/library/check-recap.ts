/*
 * Turns an article's questions into exercises and checks the learner's answers to them as a stream
 * of events. Both sides number the questions by place and lay out the options by the same sum, so
 * nothing has to be stored between showing an exercise and checking it. Choices are settled here
 * by option id; written answers are gathered and go to the caller's judge in one call, each with a
 * comparison made beforehand.
 */
import { listOf, recordOf, text } from "../../src/common/read-json";
import type { DailyExercise, DailyExerciseResult, DailyPracticeEvent } from "../../src/daily/article-records";
import { betterVersion, changedWords, mistakesIn, reasonsFor } from "../coach/corrections/mistakes";
import type { Judgement, OwnAnswer, Standard } from "../mind/judgement";
import { type LibraryArticle, transcript } from "./library";
import type { Choice, Writing } from "./piece";
import { thingSaid } from "./thing-said";

/**
 * Ids follow the order of the questions: the first is "q1". Reordering an article's questions
 * makes answers already given point at others.
 */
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

/** The right answer stands elsewhere in each question, but always at the same place of that one. */
function optionsOf({ ask, right, wrong }: Choice) {
  // With three wrong options and a question of 22 characters, 22 % 4 is 2, so the right one stands
  // third and gets the id "c". The six letters allow for at most six options with an id of their
  // own.
  const place = ask.length % (wrong.length + 1);
  const texts = [...wrong.slice(0, place), right, ...wrong.slice(place)];
  return texts.map((option, index) => ({ id: "abcdef".charAt(index), text: option }));
}

export type RecapAnswer = { questionId: string; answer: string };

export const recapAnswers = listOf<RecapAnswer>(
  recordOf("dropped", { questionId: text(), answer: text({ min: 1, max: 4000, trim: true }) }),
  { min: 1, max: 50 },
);

/** Checks the answers that the learner chose, then those that they wrote, and tells of each at once. */
export async function* checkedRecap(
  article: LibraryArticle,
  answers: readonly RecapAnswer[],
  judge: (answers: readonly OwnAnswer[], standard: Omit<Standard, "level">) => Promise<Judgement[]>,
): AsyncGenerator<DailyPracticeEvent> {
  const results: DailyExerciseResult[] = [];
  function* told(result: DailyExerciseResult): Generator<DailyPracticeEvent> {
    results.push(result);
    yield { type: "partial", data: { grade: { feedback: result.explanation } } };
    yield { type: "progress", questionId: result.questionId, result };
  }
  const written: (RecapAnswer & { question: Writing })[] = [];
  for (const { questionId: id, answer } of answers) {
    // An id that no question has is passed over, and doesn't count in the total either.
    const question = article.questions.find((_, place) => questionId(place) === id);
    if (question && "right" in question) yield* told({ questionId: id, ...checkedChoice(question, answer) });
    else if (question) written.push({ questionId: id, answer, question });
  }
  if (written.length > 0) {
    // The judgements are matched to the answers by place, so the judge must return one for each,
    // in the same order.
    const judgements = await judge(written.map(toJudge), { counts: fitsText, text: transcript(article) });
    for (const [place, { questionId, answer }] of written.entries()) {
      // The correction is taken out of the rest, and goes back in as correctedAnswer only where it
      // differs from what the learner wrote.
      const { corrected, ...judgement } = judgements[place]!;
      const better = corrected && corrected !== answer && { correctedAnswer: corrected };
      yield* told({ questionId, ...judgement, ...better, notes: notesOn(answer) });
    }
  }
  const correct = results.filter((result) => result.correct).length;
  yield { type: "done", results, summary: { total: results.length, correct } };
}

const fitsText =
  "it answers the question and fits the text, however good the English is. An opinion, or something of their own, is never wrong.";

function checkedChoice(question: Choice, answer: string): Omit<DailyExerciseResult, "questionId"> {
  // The id is found by its text, so a wrong option must not read the same as the right one.
  const correctOptionId = optionsOf(question).find((option) => option.text === question.right)?.id;
  return { correct: answer === correctOptionId, correctOptionId, explanation: question.because, notes: [] };
}

/** Without a model, an answer is compared with what one could say, which the learner reads in any case. */
function toJudge({ question, answer }: { question: Writing; answer: string }): OwnAnswer {
  const { ask, says = [] } = question;
  const said = thingSaid(answer, question);
  const others = says.filter((one) => one !== said);
  // If the learner said one of two things, only the other is offered. If they said the only one,
  // or none, the last sentence lists them all.
  const explanation =
    says.length === 0
      ? "There is no wrong answer to this one. Thank you for yours."
      : said && others.length > 0
        ? `You could also say that ${others.join(", and that ")}.`
        : `You could say that ${says.join(", and that ")}.`;
  const correct = says.length === 0 || said !== undefined;
  return { task: ask, answer, compared: { correct, corrected: betterVersion(answer), explanation } };
}

const notesOn = (answer: string) =>
  mistakesIn(answer).map((mistake) => ({
    kind: mistake.lesson,
    ...changedWords(mistake),
    explain: reasonsFor(mistake),
  }));
