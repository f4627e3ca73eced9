import { wordForm, words } from "../../src/learning/text-forms";
import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";
import { isExplicitConversationStop } from "../../src/realtime/session/turns/stop-phrases";
import type { LeadingCoach, Reply } from "../conversations/leading-coach";
import { denied, encouragements, goodQuestions, littleSaid, onlyProgram } from "../free-chat/coach/answer";
import { betterVersion, corrected, isRight } from "../free-chat/coach/corrections/mistakes";
import { asksForEnglish, englishHelp, helpWithEnglish, meaningInEnglish } from "../free-chat/coach/english-help";
import { type Phrase, spoken } from "../free-chat/coach/phrase";
import { smallTalk, type Wish } from "../free-chat/coach/small-talk";
import { sentences } from "../free-chat/coach/split-sentences";
import { askedMeaning, talkWish } from "./about-the-talk";
import type { PlannedTopic, TopicQuestion } from "./planned-topic";
import { questionCard, sentenceCard, sentenceDone } from "./topic-cards";

export type PlanPlace = {
  /** The step of the plan that is open, counted from 0. */
  step: number;
  /** How often it was put. */
  put: number;
  /** Answers given so far; they vary the wording. */
  answers: number;
  /** The learner's last answer. */
  said?: string;
  /** They wanted another topic, and were asked whether to stop. */
  leaving?: boolean;
};

type Said = Reply<PlanPlace>;

/** Leads through the plan of a topic. */
export function planCoach(topic: PlannedTopic): LeadingCoach<PlanPlace> {
  const { plan, remarks = {} } = topic;

  /** Puts the open step: as it stands, then in an easier form, and then the next one in its place. */
  function put(place: PlanPlace, say: string): Said {
    const step = plan[place.step];
    if (!step) return { text: joined(say, spoken(topic.ending)), place, ends: true };
    if (place.put > 1) return put(onwards(place), say);
    const asked = { ...place, put: place.put + 1 };
    const again = place.put > 0;
    if ("practise" in step) {
      const text = spoken([again ? planSpeech.onceMore : planSpeech.sayIt], { sentence: step.practise[0] });
      return { text: joined(say, text), place: asked, card: again ? undefined : sentenceCard(topic, step) };
    }
    const text = spoken([again ? step.choice : step.ask]);
    return { text: joined(say, text), place: asked, card: again ? undefined : questionCard(topic, step) };
  }

  const easier = (place: PlanPlace, say: string) => put({ ...place, put: Math.max(1, place.put) }, say);
  const next = (place: PlanPlace, say: string) => put(onwards(place), say);

  /** Once more the same question. */
  function again(place: PlanPlace, say: string): Said {
    const step = plan[place.step];
    if (!step) return put(place, say);
    const text = "practise" in step ? spoken([planSpeech.sayIt], { sentence: step.practise[0] }) : spoken([step.ask]);
    return { text: joined(say, text), place };
  }

  /** Answers what isn't about the subject but about the talk itself. */
  function aboutTheTalk(place: PlanPlace, said: string, intent?: RecognitionIntent | null): Said | undefined {
    const word = askedMeaning(said);
    if (word) return explained(place, word);
    const wish = talkWish(said, intent);
    switch (wish) {
      case "another_topic":
        return { text: spoken([planSpeech.otherTopics, planSpeech.orStay]), place: { ...place, leaving: true } };
      case "stop":
        return { text: spoken([planSpeech.farewell]), place, ends: true };
      case "correction":
        return judged(place);
      case "same_words":
        return again(place, "");
      case "sound":
        return again(place, spoken([planSpeech.sound]));
      case undefined:
        return undefined;
      default:
        return { ...again(place, spoken([planSpeech[wish]])), pace: wish };
    }
  }

  /** A difficult word in easy ones, or else the Chinese of the sentence in which it was heard. */
  function explained(place: PlanPlace, word: string): Said {
    const known = meaningInEnglish(word);
    if (known) return again(place, known);
    const heard = phrasesOfPlan(topic, place.step).find(([english]) => ` ${wordForm(english)} `.includes(` ${word} `));
    if (!heard) return again(place, spoken(englishHelp.unknown, { word }));
    const [sentence, chinese] = heard;
    const translated = spoken([planSpeech.translated], { sentence, chinese });
    // The open question needn't be put again after its translation.
    return again(place, "").text.includes(sentence) ? { text: translated, place } : again(place, translated);
  }

  /** What was wrong in the learner's last answer, or in their try at a sentence. */
  function judged(place: PlanPlace): Said {
    const step = plan[place.step];
    const wanted = step && "practise" in step && place.put > 1 ? step.practise[0] : undefined;
    const sentence = wanted ?? betterVersion(place.said ?? "") ?? "";
    const right = sentences(place.said ?? "").every((part) => isRight(part.trim()));
    const text = spoken([sentence ? planSpeech.better : right ? planSpeech.noMistake : planSpeech.unsure], {
      sentence,
    });
    return wanted ? { text, place } : again(place, text);
  }

  function afterPractice(place: PlanPlace, say: string): Said {
    const reply = next(place, say);
    return { ...reply, card: { ...sentenceDone(topic), ...reply.card } };
  }

  function practised(place: PlanPlace, sentence: string, typed: string): Said {
    if (asksForHint.test(typed.toLowerCase())) return again(place, "");
    const wanted = wordForm(sentence).split(" ");
    const said = wordForm(typed).split(" ");
    const right = wanted.filter((word) => said.includes(word)).length / wanted.length;
    if (right >= 0.8) return afterPractice(place, spoken([planSpeech.exactly]));
    const aside = right < 0.4 ? besideTheSubject(place, typed) : undefined;
    if (aside) return aside;
    const tried = right >= 0.4;
    if (place.put < 2) return put(place, tried ? spoken([planSpeech.almost]) : "");
    return afterPractice(place, spoken([tried ? planSpeech.goodTry : planSpeech.nextQuestion]));
  }

  /** Takes typed words for what they are. */
  function reaction(place: PlanPlace, { take, toAny }: TopicQuestion, typed: string): Said {
    const text = corrected(typed.trim());
    const heard = text.toLowerCase();
    const asksForWords = asksForEnglish.test(text) && !/不知道怎么说/.test(text);
    const english = asksForWords ? helpWithEnglish(text) : undefined;
    if (english && english.help !== spoken(englishHelp.onlyEnglish)) return easier(place, english.help);
    if (asksForWords || asksForHint.test(heard)) {
      return { text: spoken([planSpeech.hint], { example: longestSentence(corrected(take)) }), place };
    }
    const remark = words(heard).find((word) => Object.hasOwn(remarks, word) && !denied(text, word));
    if (remark) return next(place, spoken([remarks[remark] ?? toAny]));
    const aside = besideTheSubject(place, text);
    if (aside) return aside;
    if (text.endsWith("?") && !take.endsWith("?")) {
      const say = /\byou(?:r|rs)?\b/.test(heard) ? onlyProgram : goodQuestions;
      return again(place, spoken([byTurns(say, place)]));
    }
    if (littleSaid.test(text) && place.put < 2) return easier(place, spoken([byTurns(encouragements, place)]));
    return next(place, spoken([toAny]));
  }

  /** Answers what would mean the same in any conversation. Long sentences belong to this one, unless they tell of a feeling. */
  function besideTheSubject(place: PlanPlace, text: string): Said | undefined {
    const english = helpWithEnglish(text);
    if (english) return (english.answered ? next : easier)(place, english.help);
    const heard = text.toLowerCase().replaceAll("’", "'");
    const short = words(heard).length <= 6;
    const row = smallTalk.find((entry) => (short || typeof entry.goesOn === "object") && entry.heard.test(heard));
    if (!row) return undefined;
    const { goesOn, wish } = row;
    if (wish === "review" || wish === "subjects") return again(place, spoken([planSpeech.later]));
    if (goesOn === "next_subject") return next(place, spoken([planSpeech.nextQuestion]));
    const say = spoken(byTurns(row.say, place));
    if (wish === "goodbye") return { text: say, place, ends: true };
    const goOn = typeof goesOn === "object" ? next : goesOn === "easier_question" ? easier : again;
    return { ...goOn(place, say), pace: paceOf(wish) };
  }

  return {
    open: () => put({ step: 0, put: 0, answers: 0 }, spoken(topic.opening)),
    answer({ leaving, ...before }, said, intent) {
      const place = { ...before, answers: before.answers + 1 };
      const step = plan[place.step];
      const leaves = isExplicitConversationStop(said) || (leaving && noMore.test(said));
      if (!step || leaves) return { text: spoken([planSpeech.farewell]), place, ends: true };
      const answered = { ...place, said };
      if ("take" in step && said === step.take) return next(answered, spoken([step.toTake ?? step.toAny]));
      const aside = leaving && goOn.test(said) ? again(place, "") : aboutTheTalk(place, said, intent);
      if (aside) return aside;
      return "practise" in step ? practised(answered, step.practise[0], said) : reaction(answered, step, said);
    },
    goOn(place, say) {
      const step = plan[place.step];
      return step && "practise" in step ? afterPractice(place, say) : again(place, say);
    },
    nextLine({ step }) {
      const open = plan[step];
      if (!open) return "Thank you, goodbye!";
      return "practise" in open ? open.practise[0] : open.take;
    },
  };
}

export function paceOf(wish: Wish | undefined): "slower" | "faster" | undefined {
  return wish === "slower" || wish === "faster" ? wish : undefined;
}

const asksForHint =
  /\bhint\b|提示|\bwhat (?:should|can|could|do) i (?:say|answer)\b|^(?:(?:please|can you) )?help(?: me)?[.!? ]*$/;
const goOn = /^(?:yes|yeah|ok(?:ay)?|sure|go on|continue|here|好|继续)\b/i;
const noMore = /^(?:no|nope|stop|another|other|不)/i;

/** What the coach has said or is about to say, beginning with the open step. */
function phrasesOfPlan({ opening, plan, remarks = {} }: PlannedTopic, step: number): Phrase[] {
  const steps = [...plan.slice(step), ...plan.slice(0, step)];
  const asked = steps.flatMap((entry) =>
    "practise" in entry ? [entry.practise] : [entry.ask, entry.choice, entry.toAny],
  );
  return [...asked, ...opening, ...Object.values(remarks)];
}

const onwards = (place: PlanPlace): PlanPlace => ({ ...place, step: place.step + 1, put: 0 });
const longestSentence = (text: string) =>
  sentences(text)
    .reduce((longest, sentence) => (sentence.length > longest.length ? sentence : longest))
    .trim();
const joined = (...texts: string[]) => texts.filter(Boolean).join(" ");

function byTurns<Item>(items: readonly Item[], { answers }: PlanPlace): Item {
  return items[answers % items.length] as Item;
}

export const planSpeech = {
  sayIt: ['Say this after me: "{sentence}"', "跟我说：“{sentence}”"],
  onceMore: ['Once more, slowly: "{sentence}"', "再来一遍，慢慢说：“{sentence}”"],
  almost: ["Almost!", "差一点！"],
  exactly: ["Exactly!", "就是这样！"],
  goodTry: ["It gets easier every time.", "每说一次都会更容易。"],
  hint: ['You could say something like this: "{example}"', "你可以这样说：“{example}”"],
  later: ["We can do that in the chat, after this.", "这个我们之后可以在聊天里做。"],
  nextQuestion: ["Then let's leave that one.", "那这个就先放一放。"],
  otherTopics: ["The arrow at the top takes you to the other topics.", "点上方的箭头，就能看到其他话题。"],
  orStay: ["Or shall we go on here?", "还是我们继续聊这个？"],
  translated: ['"{sentence}" means: {chinese}', "“{sentence}”的意思是：{chinese}"],
  better: ['You could say it like this: "{sentence}"', "你可以这样说：“{sentence}”"],
  noMistake: ["I found no mistake in it.", "我没有发现错误。"],
  unsure: ["I can't say for certain, but I understood you.", "我不能肯定，不过我听懂了。"],
  sound: ["The buttons on the side of your phone change the sound.", "手机侧面的按键可以调音量。"],
  slower: ["Of course, I'll speak more slowly.", "好的，我会说得慢一些。"],
  faster: ["All right, I'll speak faster.", "好的，我会说得快一些。"],
  farewell: ["All right, we'll stop here.", "好的，那就到这里。"],
} satisfies Record<string, Phrase>;
