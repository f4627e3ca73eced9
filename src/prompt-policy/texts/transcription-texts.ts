// Hints for the transcriber of learner speech. They are joined into one paragraph.
import { slot, type TextRows, template } from "./row";

/**
 * Keeps the wording of the hint by id, each row with the name by which other code asks for it.
 * `transcriptionHint` opens with `transcribeWordForWord` and, when the languages are known, adds
 * `spokenLanguages`. Its slots follow the order of the arguments in `languageHint`: native,
 * learning, then the allowed languages twice, so the two must change together. For a native
 * speaker of German who learns English, `eitherLanguage` gives "English or German" for both last
 * slots; when the two names are equal, that one name stands there alone. `satisfies TextRows`
 * checks the rows and still keeps their exact keys.
 */
export const transcription = {
  "IN-0210": {
    name: "transcribeWordForWord",
    use: "Opens the hint",
    text: "Transcribe the learner word for word, in the language they speak. Keep grammar mistakes, unfinished sentences, repetitions and fillers. Never correct, paraphrase, translate, polish or add words.",
  },
  "IN-0220": {
    name: "spokenLanguages",
    use: "Names the languages: native, learning, and twice the ones that may be heard",
    text: template(
      "The speaker is a native speaker of ",
      slot("slot_0"),
      ", is learning ",
      slot("slot_1"),
      " and speaks only ",
      slot("slot_2"),
      ", often with a strong accent. Write every word in ",
      slot("slot_3"),
      ", in that language's usual writing system; no other language or script may appear. Don't invent words for unclear audio. When nothing is reliably audible, leave the transcript empty.",
    ),
  },
  "IN-0221": {
    name: "eitherLanguage",
    use: "Names two languages inside spokenLanguages",
    text: template(slot("slot_0"), " or ", slot("slot_1")),
  },
  "IN-0219": {
    name: "coachWords",
    use: "Offers the coach's latest words for their spelling",
    text: template(
      "The coach has just used these words; they show spelling and are not the speech: ",
      slot("slot_0"),
      ". Write one of them only where the audio bears it out, never in place of a different or mispronounced word. For silent or unclear audio write nothing, and never any part of this hint.",
    ),
  },
  "IN-0222": {
    name: "nearMiss",
    use: "For the coach, not the transcriber: a word repeated with a small sound error",
    text: "A learner may repeat a word that you have just used with a small sound error. If your word sounds close and makes more sense, take it as your word and answer about it. When the error changes the meaning, add one short, friendly tip that the two words differ, as with ship (船) and sheep (羊). Never switch to a third word that neither of you said.",
  },
} satisfies TextRows;
