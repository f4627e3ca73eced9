import type { PracticeTask } from "../../src/chat/chat-message";
import type { DailyLevel } from "../../src/daily/levels";
import type { Phrase, Speech } from "../coach/phrase";
import type { Question } from "../coach/question";

/** Something to talk about with a coach who has a plan. */
export type PlannedTopic = {
  /** Also the name of its file, and of its drawing in `scripts/assets/topic-pictures/`. */
  id: string;
  /** One of the kinds by which the catalogue filters. */
  type: string;
  level: DailyLevel;
  minutes: number;
  title: string;
  /** Fits on two short lines of a small phone. */
  summary: string;
  youWillLearn: string;
  /** By these words, learners look for it and name a scene to play, and their tastes choose. */
  subjects: readonly string[];
  /** The piece of the library that it is about. */
  piece?: string;
  /** What the picture shows. */
  picture: string;
  /** What the learner sets out to do. */
  task: Pick<PracticeTask, "kind" | "title" | "menu"> & { goals: readonly string[] };
  /** The coach speaks first, and puts the first question after this. */
  opening: Speech;
  /**
   * Some step shows the task, another one the picture; one is a sentence to practise, and one take has a mistake. A role play
   * shows its task by itself.
   */
  plan: readonly Step[];
  /** What the coach has to say to words that the learner may type. */
  remarks?: Readonly<Record<string, Phrase>>;
  /** What holds there: the coach's own answers mustn't contradict it. */
  scene?: string;
  /** What its title doesn't tell of the picture. */
  inPicture?: string;
  /** What the learner may want to know there, or ask for, before the plan comes to it. */
  asked?: readonly (readonly [heard: RegExp, say: Phrase])[];
  ending: Speech;
};

export type Step = TopicQuestion | PractisedSentence;

/** `take` is how a good answer sounds: the coach helps out with it. */
export type TopicQuestion = Question & {
  /** What the coach says to any other answer. */
  toAny: Phrase;
  /** Comes into view with the question. */
  shows?: "task" | "picture" | "lessons" | "lesson";
  /** A question is an answer here, too. */
  mayAsk?: true;
  /** How an answer sounds, and what is asked of whoever has given it before. */
  known?: { heard: RegExp; ask: Phrase };
};

/** A sentence to say after the coach. It ends the task that was in view, so it comes before that. */
export type PractisedSentence = { practise: Phrase };
