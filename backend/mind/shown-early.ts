import { type JsonRecord, record, text } from "../../src/common/read-json";
import { sentences } from "../coach/split-sentences";
import { objectIn } from "./object-in";

/**
 * What a learner may read of an answer while the model writes it: only words that will stay. If the answer has a form, all else
 * in it must be there, and want nothing of the app.
 */
export function shownEarly(written: string, schema?: JsonRecord): string | undefined {
  const words = schema ? wordsIn(objectIn(`${written}"}`) ?? {}, schema) : withoutForm(written);
  // Half a letter would stay one where the parts are put together.
  return words && !/\p{Surrogate}$/u.test(words) ? words.trim() : undefined;
}

function wordsIn(fields: JsonRecord, { properties }: JsonRecord): string | undefined {
  const isDecided = Object.keys(record(properties) ?? {}).every((name) => name in fields);
  const { wish = "none", invites, words } = fields;
  if (!isDecided || wish !== "none") return undefined;
  const said = text()(words);
  // An invitation takes the place of a question at the end.
  return said && invites === true ? sentences(said).slice(0, -1).join("") : said;
}

/** A model may write a form all the same, and that isn't for the learner. */
const withoutForm = (written: string) => (/[`{]/.test(written) ? undefined : written);
