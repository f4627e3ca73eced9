import type { LessonId } from "../lessons";
import type { Phrase, Speech } from "../phrase";

/** One exchange of a scripted conversation. Nobody hears a take: it counts as the learner's next line. */
export type ScriptedExchange = {
  learner: string;
  /** The small mistake in that line: a whole sentence of it, and how to say it better. */
  mistake?: { said: string; better: string; lesson: LessonId };
  coach: Speech;
};

/** A conversation about an everyday thing, spoken by its script and typed freely. */
export type Thread = {
  id: string;
  /** Completes "We were talking about ...". */
  name: Phrase;
  opening: Speech;
  script: readonly ScriptedExchange[];
  /** Words that belong to the subject, with their Chinese. */
  words: Readonly<Record<string, string>>;
  /** Answers that take up one of those words as {word}. */
  echoes: readonly Speech[];
  /** Questions that fit whatever the learner has just typed about the subject. */
  questions: readonly Phrase[];
};
