/*
 * Puts together what the rest of the program asks of a mind, from up to three servers. Without a
 * thinker the scripted mind answers everything, though a hearer may still listen for it. With one,
 * a single `LanguageModel` stands behind every judgement, and `understandingOf` binds it to the
 * functions that each phrase one kind of question. `modelMind` then adds hearing, translation and
 * talking aloud around that. Replies to a learner pass through `settling` while they come in and
 * through `agreeing` once they are whole.
 */
import { Transcriber } from "../hearing/transcriber";
import { ThinkingModel } from "../speech-model/thinking-model";
import { aboutMaterial } from "./about-material";
import { chosenSentences } from "./chosen-sentences";
import { dangerVerdicts } from "./danger-verdicts";
import { settledPart, withoutEmptyCorrection } from "./empty-correction";
import { findMistakes } from "./found-mistakes";
import { isGoodMoment } from "./good-moment";
import { judge } from "./judge";
import { judgedTry } from "./judged-try";
import { LanguageModel, type Question } from "./language-model";
import { leavesCards } from "./leaves-cards";
import { ledTalk } from "./led-talk";
import { type LiveServer, LiveService } from "./live-service";
import { lookBack } from "./look-back";
import type { Mind } from "./mind";
import { opening } from "./opening";
import { otherMends } from "./other-mends";
import { ownQuestions } from "./own-questions";
import { reachOf } from "./reach";
import { RightOfWay } from "./right-of-way";
import { scriptedMind } from "./scripted-mind";
import { answererAt, type Server } from "./server";
import { listen } from "./told-facts";
import { translate } from "./translate";
import { plainAnswer, writtenAnswer } from "./written-answer";

/** Where the models are that think and hear, and the one that does both aloud. */
export type ModelServers = { thinker?: Server; ears?: Server; live?: LiveServer };

/** Understands by a language model and hears by a transcriber, as far as they are named. */
export function modelMind(
  { thinker, ears: hearer, live }: ModelServers,
  log: (line: string) => void,
  way = new RightOfWay(),
): Mind {
  const { ears: others } = scriptedMind;
  // The scripted ears are kept at hand as `others` even where there is a hearer. `way` is the same
  // object that the language model gets below: each has to know of the other's requests for the
  // right of way to hold between them.
  const ears = hearer ? new Transcriber(hearer, { others, log, way }) : others;
  // The farthest server decides: a thinker on the home network and a hearer on this computer give
  // "server".
  const reach = reachOf([thinker, hearer, live]);
  if (!thinker) return { ...scriptedMind, ears, reach };
  const model = new LanguageModel(answererAt(thinker), log, way);
  const understanding = understandingOf(model);
  // `understanding` has to be spread first, since the `inDanger` below replaces the one in it.
  return {
    ...understanding,
    ears,
    speaksFreely: true,
    reach,
    // This takes the `inDanger` of `understanding`, not the one below, which says false to
    // whatever is said aloud while there is a live service.
    speechModel: (talk) => new ThinkingModel({ model, inDanger: understanding.inDanger }, talk),
    service: live && new LiveService(live, log),
    // A service that talks by itself is told what to do.
    inDanger: async (message) => !(live && message.aloud) && understanding.inDanger(message),
    translate: (texts, language, search) => translate(model, texts, language, search),
    translator: thinker.model,
    greet: () => greet(model),
  };
}

/** What any language model understands, wherever it is. */
export function understandingOf(model: LanguageModel) {
  return {
    inDanger: dangerVerdicts(model),
    leavesCards,
    judge: (answers, standard) => judge(model, answers, standard),
    otherMends: (mends) => otherMends(model, mends),
    chooseSentences: (choice) => chosenSentences(model, choice),
    ownQuestions: (mends, level, life, search) => ownQuestions(model, mends, level, life, search),
    understands: async ({ practises, onlyTalks, invitation, question }) => {
      // Only `show` is wrapped, so the model is asked the same question with or without it.
      const asked = settling(question());
      if (practises) return judgedTry(model, asked);
      const answer = await (onlyTalks ? plainAnswer(model, asked) : writtenAnswer(model, asked, invitation));
      // What was shown early was measured against the same latest words, so the final text is
      // treated alike.
      return { ...answer, coach: agreeing(asked, answer.coach) };
    },
    isGoodMoment: (talk, invitation) => isGoodMoment(model, talk, invitation),
    opens: (question) => opening(model, question),
    aboutMaterial: (question) => aboutMaterial(model, question),
    leads: async (question) => {
      const led = await ledTalk(model, settling(question));
      return { ...led, words: agreeing(question, led.words) };
    },
    lookBack: (talk, explain) => lookBack(model, talk, explain),
    findMistakes: (heard, look) => findMistakes(model, heard, look),
    listen: (heard, listening) => listen(model, heard, listening),
  } satisfies Partial<Mind>;
}

const agreeing = (question: Question, reply: string) => withoutEmptyCorrection(latest(question), reply);

/** A question of whose answer only that is shown early which stays. */
function settling<Asked extends Question>(question: Asked): Asked {
  // A question without `show` stays without one, and then nothing is shown early.
  const { show } = question;
  return { ...question, show: show && ((text) => show(settledPart(latest(question), text).trim())) };
}

/**
 * The last entry counts, whoever said it; a talk that is missing or empty gives "".
 */
const latest = ({ said = [] }: Question) => said.at(-1)?.content ?? "";

/**
 * The reply is thrown away, but a failure reaches whoever awaits this.
 */
async function greet(model: LanguageModel): Promise<void> {
  await model.filled({ instructions: "Answer with one word.", said: [{ role: "user", content: "Hello!" }] });
}
