import { api } from "../api/client";
import { failureText } from "../common/failure-text";
import { Store } from "../common/store";
import { EXERCISES, type KnowledgeAssessment, type KnowledgeCourse, knowledgeAssessment } from "./lesson-records";

export type CourseState = {
  answers: readonly string[];
  /** 0 is the introduction, then the exercises from 1. */
  step: number;
  saving: boolean;
  message?: string;
};

type CourseEvents = { onBack: () => void; onDone: (assessment: KnowledgeAssessment) => void };

/** One lesson on its way from the introduction to the feedback. Every step forward saves all answers. */
export class CourseFlow {
  readonly state: Store<CourseState>;
  readonly #lessonId: string;

  constructor({ id, answers: saved }: KnowledgeCourse) {
    const answers = saved?.length === EXERCISES ? saved : Array<string>(EXERCISES).fill("");
    this.#lessonId = id;
    this.state = new Store<CourseState>({ answers, step: firstStep(answers), saving: false });
  }

  write(answer: string): void {
    const { answers, step } = this.state.get();
    this.state.patch({ answers: answers.map((earlier, index) => (index === step - 1 ? answer : earlier)) });
  }

  begin(): void {
    this.state.patch({ step: 1 });
  }

  back(): void {
    this.state.patch({ step: this.state.get().step - 1 });
  }

  /** Saves and goes on: to the next exercise, or to the feedback after the last. */
  continue({ onDone }: Pick<CourseEvents, "onDone">): Promise<void> {
    return this.#save(async (saved) => {
      const { step } = this.state.get();
      if (step < EXERCISES) return this.state.patch({ step: step + 1 });
      const assessment = knowledgeAssessment((await api("knowledge/complete", saved)).assessment);
      if (!assessment) throw new Error();
      onDone(assessment);
    });
  }

  leave({ onBack }: Pick<CourseEvents, "onBack">): Promise<void> {
    return this.#save(onBack);
  }

  async #save(then: (saved: { lessonId: string; answers: readonly string[] }) => void | Promise<void>): Promise<void> {
    if (this.state.get().saving) return;
    this.state.patch({ saving: true, message: undefined });
    try {
      const saved = { lessonId: this.#lessonId, answers: this.state.get().answers };
      await api("knowledge/draft", saved);
      await then(saved);
    } catch (error) {
      this.state.patch({ message: failureText(error, "Couldn't save. Please try again.") });
    } finally {
      this.state.patch({ saving: false });
    }
  }
}

function blank(answer: string | undefined): boolean {
  return !answer?.trim();
}

/** Where the learner left off: the first exercise without an answer, or the introduction when none has one. */
function firstStep(answers: readonly string[]): number {
  if (answers.every(blank)) return 0;
  const open = answers.findIndex(blank);
  return open < 0 ? EXERCISES : open + 1;
}

/** Whether the main button may be pressed: this answer is there, and before the feedback every answer is. */
export function mayContinue({ answers, step, saving }: CourseState): boolean {
  return !saving && !(step === EXERCISES ? answers.some(blank) : blank(answers[step - 1]));
}
