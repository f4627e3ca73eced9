import { answerForm } from "../../src/learning/one-spelling";
import { type Phrase, spoken } from "../coach/phrase";
import { articles } from "../library/library";
import type { LeadingCoach, Reply } from "./leading-coach";

type Place = { sentence: number; done: number };

export const DICTATION = "dictation:random";
const sentencesInAll = 8;
const task = { id: DICTATION, kind: "dictation", title: "Dictation" };

/** Says sentences of the library, one after another, for the learner to write down. */
export function dictationCoach(level: string): LeadingCoach<Place> {
  const sentences = articles
    .filter((article) => article.level === level || article.level === "A1")
    .flatMap((article) => article.sentences.map(({ english }) => english))
    .filter((english) => /^[^“”"]{15,60}$/.test(english));
  const sentenceAt = ({ sentence }: Place) => sentences[sentence % sentences.length] ?? "";
  const say = (place: Place): Reply<Place> => ({ text: sentenceAt(place), place });

  return {
    open() {
      const first = { sentence: Math.floor(Math.random() * sentences.length), done: 0 };
      return { ...say(first), card: { content: task.title, activity: task } };
    },
    answer(place, written) {
      if (/^(next question|下一题|换一道)$/i.test(written.trim())) {
        const done = place.done + 1;
        if (done >= sentencesInAll) return { text: spoken([dictationSpeech.finished]), place, ends: true };
        return say({ sentence: place.sentence + 1, done });
      }
      const sentence = sentenceAt(place);
      const missing = missingWords(sentence, written);
      if (answerForm(written) === answerForm(sentence)) return { text: spoken([dictationSpeech.right]), place };
      const few = missing.length > 0 && missing.length < 4 && missing.length < wordsOf(sentence).length / 2;
      const comment = few ? dictationSpeech.almost : dictationSpeech.sentence;
      return { text: spoken([comment], { sentence, words: missing.join(", ") }), place };
    },
    goOn: (place, before) => ({ text: [before, sentenceAt(place)].join(" "), place }),
    nextLine: sentenceAt,
  };
}

function missingWords(sentence: string, written: string): string[] {
  const left = wordsOf(written).flatMap(heardIn);
  return wordsOf(sentence).filter((word) => {
    const places = heardIn(word).map((part) => left.indexOf(part));
    if (places.includes(-1)) return true;
    for (const place of places) left[place] = "";
    return false;
  });
}

/** The words as they are written between spaces, without the marks around them. */
const wordsOf = (text: string) => text.match(/[\p{L}\p{N}](?:\S*[\p{L}\p{N}])?/gu) ?? [];

/** The words that one hears in a written one: "doesn't" and a number have several. */
const heardIn = (word: string) => answerForm(word).split(" ");

export const dictationSpeech = {
  right: ["Every word is right.", "每个词都对。"],
  almost: ['Almost, only "{words}" is missing: {sentence}', "差一点，只少了“{words}”：{sentence}"],
  sentence: ['It goes like this: "{sentence}"', "原句是：“{sentence}”"],
  finished: ["That was the last sentence.", "这是最后一句。"],
} satisfies Record<string, Phrase>;
