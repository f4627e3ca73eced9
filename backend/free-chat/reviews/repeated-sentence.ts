import { words } from "../../../src/learning/text-forms";
import { sameAnswers, spokenForm } from "../../coach/corrections/same-answers";
import type { BackendContext } from "../../context";

/** So many of the newest practices are looked at. */
const mostReviews = 20;

/**
 * Tells whether somebody who practises says nothing but a sentence of the practice, well or badly: then all their words are
 * in it, or in what they had said first.
 */
export function repeatedSentence({ sql }: BackendContext, learner: string): (said: string) => boolean {
  const points = sql.all`
    select point.value ->> 'original' as original, point.value ->> 'improved' as improved
    from (select record from free_chat_reviews where learner = ${learner} order by number desc limit ${mostReviews}),
      json_each(record, '$.points') as point`;
  const practised = points.map(({ original, improved }) => {
    const forms = [...sameAnswers(String(improved)), ...sameAnswers(String(original))];
    return new Set(forms.flatMap((form) => words(spokenForm(form))));
  });
  return (said) => {
    const spoken = words(spokenForm(said));
    return practised.some((known) => spoken.every((word) => known.has(word)));
  };
}
