import { plainForm, wordForm, words } from "../../src/learning/text-forms";
import { lacksEnglish, namedInEnglish, wordsToldApart } from "../coach/about-english/english-help";
import { encouragements, littleSaid, onlyProgram, outOfPlace } from "../coach/answer";
import { meantWords } from "../coach/corrections/heard-sentence";
import { corrected } from "../coach/corrections/mistakes";
import { sameSentence, says, shareOf } from "../coach/corrections/same-answers";
import { writesOtherLanguage } from "../coach/own-words/other-language";
import { type Phrase, spoken } from "../coach/phrase";
import { comfort, smallTalk, smallTalkIn } from "../coach/small-talk";
import { sentences } from "../coach/split-sentences";
import { leavesText } from "../coach/wanted-subject";
import type { LeadingCoach } from "../conversations/leading-coach";
import { inDanger } from "../wishes/danger";
import { heard as heardIn } from "../wishes/heard";
import { type Heard, heardWish, isQuestion, settingsFor, type TalkWish, toldBesideQuestion } from "./about-the-talk";
import { needsEnglish, planHelp } from "./plan-help";
import { planSpeech } from "./plan-speech";
import {
  asksTheLearnerToAsk,
  chooses,
  exactly,
  openQuestions,
  ownAnswer,
  type PlanPlace,
  planSteps,
  type Said,
  tried,
} from "./plan-steps";
import type { PlannedTopic, Step, TopicQuestion } from "./planned-topic";

/** What a learner says, and where the plan stands. */
type Turn = {
  said: string;
  /** What a speech model has understood, where one listens. */
  heard?: Heard;
  /** What the learner wants of the talk itself, such as a moment to think. */
  wish?: TalkWish;
  /** The open step of the plan; none after the last. */
  step?: Step;
  place: PlanPlace;
  /** The same place, if the words count as an answer. */
  answered: PlanPlace;
  /** The coach has just asked whether they want to stop. */
  leaving?: boolean;
};

/** Leads through the plan of a topic. Whatever else the learner says is answered first, and the plan waits. */
export function planCoach(topic: PlannedTopic, language = "zh"): LeadingCoach<PlanPlace> {
  const { plan, remarks = {}, asked = [] } = topic;
  const steps = planSteps(topic);
  const { put, easier, rephrased, next, again, back, afterAnswer, led } = steps;
  const { explained, englishFor, inEnglish, onlyInEnglish, judged, hinted } = planHelp(topic, steps, language);

  function turnAt({ leaving, ...before }: PlanPlace, said: string, heard?: Heard): Turn {
    const settled = settledBy(before, heard ?? toldBesides(before, said));
    const elsewhere = before.elsewhere && heard?.answered.length === 0;
    const place = { ...before, answers: before.answers + 1, settled, elsewhere };
    const answered = { ...place, told: [...(place.told ?? []), said] };
    const step = plan[place.step];
    const wish = heard ? heard.wish : heardWish(said, before.question);
    // "Wait" may be the right answer, such as the next step of a recipe.
    const isAnswer = wish?.id === "time" && step && "ask" in step && chooses(said, step);
    // "I lost my suitcase. Can you help me?" is an answer, and asks the person whom the coach plays.
    const told = !heard && wish?.id === "idea" && step && "ask" in step ? toldBesideQuestion(said) : "";
    if (told && answer(before, told).place.step > before.step) return turnAt({ leaving, ...before }, told);
    return { said, heard, wish: isAnswer ? undefined : wish, step, place, answered, leaving };
  }

  function afterTake({ said, step, answered }: Turn): Said | undefined {
    if (!step || "practise" in step || said !== step.take) return undefined;
    return next(answered, spoken([step.toTake ?? step.toAny]));
  }

  function leavingOrStaying({ said, wish, place, leaving }: Turn): Said | undefined {
    if (wish?.id === "stop") return farewell(place);
    if (!leaving) return undefined;
    if (wish?.id === "another_topic" || wantsNoMore(said)) return farewell(place);
    return wantsToStay(said) ? again(place, "") : undefined;
  }

  function triedSentence({ said, heard, wish, step, answered }: Turn): Said | undefined {
    if (!step || "ask" in step) return undefined;
    const [sentence] = step.practise;
    const right = shareOf(sentence, said);
    const wantsElse = wish || (isQuestion(said) && !sentence.endsWith("?"));
    if (right < tried || (right < exactly && wantsElse)) return undefined;
    const isRight = says(said, sentence);
    const again = !isRight && answered.put < 2;
    const reaction = spoken([isRight ? planSpeech.exactly : again ? planSpeech.almost : planSpeech.goodTry]);
    const goesOn = (say: string) => (again ? put(answered, say) : next(answered, say, true));
    // A speech model can say itself what isn't right yet, and answer what the learner says besides.
    if (!heard || sameSentence(said, sentence)) return goesOn(reaction);
    return { ...ownAnswer(goesOn(""), reaction), knows: { tried: sentence } };
  }

  /** Where no model understands, the plan's own answer comes before any other. */
  function knownToPlan({ said, heard, wish, step, place, answered }: Turn): Said | undefined {
    if (heard || !step || (wish && wish.id !== "complaint")) return undefined;
    const fact = factAbout(said);
    return fact === undefined ? undefined : afterAnswer(place, step)(answered, fact);
  }

  /** A speech model can talk about anything. The plan waits until the learner comes back to it. */
  function elsewhere({ heard, wish, place }: Turn): Said | undefined {
    const leaves = heard && wish?.id === "another_topic";
    if (!leaves && (!place.elsewhere || (wish && byItself.includes(wish.id)))) return undefined;
    const say = spoken([leaves ? planSpeech.otherTopics : planSpeech.heard]);
    return { ...ownAnswer({ text: "", place: { ...place, elsewhere: true } }, say), knows: { elsewhere: true } };
  }

  /** Answers what isn't about the subject but about the talk itself. */
  function aboutTheTalk({ said, heard, wish, place }: Turn): Said | undefined {
    const english = heard ? undefined : namedInEnglish(said, language);
    if (english) return ownAnswer(easier(place, ""), english);
    const toldApart = heard ? undefined : wordsToldApart(said);
    if (toldApart) return ownAnswer(again(place, ""), toldApart);
    const { id, about } = wish ?? {};
    switch (id) {
      case "another_topic":
        return ownAnswer(
          { text: spoken([planSpeech.otherTopics, planSpeech.orStay]), place: { ...place, leaving: true } },
          "",
        );
      case "start_over":
        return ownAnswer(put(beginning, ""), spoken([planSpeech.fromTheStart]));
      case "repeat":
        return ownAnswer(again(place, ""), spoken([planSpeech.repeat]));
      case "louder":
        return again(place, spoken([planSpeech.sound]));
      case "slower":
      case "faster":
        return { ...again(place, spoken([planSpeech[id]])), settings: settingsFor(wish) };
      case "level":
      case "own_language":
        return { ...ownAnswer(again(place, ""), spoken([planSpeech.level])), settings: settingsFor(wish) };
      case "correction":
        return judged(place, said, about);
      case "meaning":
        return notUnderstood(place, about);
      case "english":
        return ownAnswer(back(place, ""), englishFor(said, about));
      case "idea":
        return hinted(place);
      case "time":
        return { text: spoken([planSpeech.time]), place };
      case "complaint":
        return ownAnswer(back(place, ""), spoken([planSpeech.sorry]));
      default:
        return undefined;
    }
  }

  /** The learner hasn't understood. A question has easier words; a sentence to practise has none, and is explained. */
  function notUnderstood(place: PlanPlace, about: string | undefined): Said {
    const step = plan[place.step];
    const unclear = about?.toLowerCase() ?? (step && "practise" in step && wordForm(step.practise[0]));
    if (unclear) return explained(place, unclear);
    return ownAnswer(place.put > 1 ? again(place, "") : easier(place, ""), spoken([planSpeech.easier]));
  }

  /** Takes the learner's words for an answer. After the last step, the coach only answers what they ask. */
  function takenUp({ said, step, place, answered }: Turn): Said {
    if (!step) return put(place, factAbout(said) ?? ((isQuestion(said) && besideTheSubject(place, said)?.text) || ""));
    return "practise" in step ? leftSentence(answered, said) : reaction(answered, step, said);
  }

  /** A learner who talks of something else in place of trying the sentence isn't sent back to it. */
  function leftSentence(place: PlanPlace, said: string): Said {
    const aside = besideTheSubject(place, said);
    if (aside) return aside;
    const say = spoken([planSpeech.heard]);
    return littleSaid.test(said) && place.put < 2 ? put(place, say) : next(place, say);
  }

  /** The reply to what the learner says to a question: an answer, a refusal, a question of their own, or next to nothing. */
  function reaction(place: PlanPlace, step: TopicQuestion, said: string): Said {
    if (asksFor.test(said) && chooses(said, step)) return next(place, spoken([step.toAny]));
    if (wantsNoMore(said) && asksTheLearnerToAsk(step)) return next(place, "");
    const aside = besideTheSubject(place, said);
    if (aside) return aside;
    if (isQuestion(said) && asksTheLearnerToAsk(step)) {
      return ownAnswer(afterAnswer(place, step)(place, ""), spoken([step.toAny]));
    }
    const yesOrNo = /^(?:is|are|do|does|did|has|have|would|should|may)\b/i.test(
      (place.question ?? "").replace(/^.*[,;:] /, ""),
    );
    const little = littleSaid.test(said) && !(yesOrNo && /^(?:yes|yeah|yep|no|nope)\b/i.test(said));
    if (little && place.put < 2) return easier(place, spoken([byTurns(encouragements, place)]));
    return next(place, spoken([step.toAny]));
  }

  /** Answers with the topic's remark about a word, or with what would mean the same in any conversation. */
  function besideTheSubject(place: PlanPlace, said: string): Said | undefined {
    const text = corrected(said.trim());
    if (needsEnglish(said) || lacksEnglish(said, language)) return inEnglish(place, said);
    if (writesOtherLanguage(said)) return onlyInEnglish(place);
    const heard = plainForm(text);
    const step = plan[place.step];
    const question = step && "ask" in step ? step : undefined;
    const remark = words(heard).find((word) => Object.hasOwn(remarks, word) && !outOfPlace(text, word));
    if (remark) {
      const say = spoken([remarks[remark] as Phrase]);
      if (question && isQuestion(said)) return afterAnswer(place, question)(place, say);
      const answers = question && (question.known?.heard.test(text) ?? true);
      return (answers ? next : back)(place, say);
    }
    return (
      smallTalkAbout(place, said) ?? (question && asksTheLearnerToAsk(question) ? undefined : askedBack(place, heard))
    );
  }

  function smallTalkAbout(place: PlanPlace, said: string): Said | undefined {
    const row = smallTalkIn(said, { plays: topic.scene !== undefined });
    if (!row && wantsOtherSubject(place, said)) return again(place, spoken([planSpeech.later]));
    // "Let's play a game!" is no wish for an exercise if the coach has asked about a game.
    if (!row || (row.wish === "activities" && /\bgame\b.*\bgame\b/.test(`${place.question} ${said}`))) return undefined;
    if (row === smallTalk.thanks && offers.test(place.question ?? "")) return undefined;
    const { goesOn, wish } = row;
    if (wish) return again(place, spoken([planSpeech.later]));
    if (goesOn === "next_subject") return next(place, spoken([planSpeech.nextQuestion]));
    const say = spoken(byTurns(row.say, place));
    if (goesOn === "easier_question") return easier(place, say);
    return (typeof goesOn === "object" || goesOn === "next_question" ? next : back)(place, say);
  }

  /** With the first question, many topics let the learner choose what to tell about, but not those that play a scene. */
  function wantsOtherSubject({ step, question }: PlanPlace, said: string): boolean {
    const open = plan[step];
    const take = open && "ask" in open ? open.take : "";
    const isSet = step > 0 || topic.scene !== undefined;
    return isSet && leavesText([topic.title, topic.summary, question, take].join(" "), said);
  }

  function askedBack(place: PlanPlace, heard: string): Said | undefined {
    if (!isQuestion(heard)) return undefined;
    const aboutCoach = /\b(?:do|did|are|were|have) you\b|\byours?\b/.test(heard)
      ? byTurns(onlyProgram, place)
      : planSpeech.unknown;
    return ownAnswer(back(place, ""), spoken([aboutCoach]));
  }

  /**
   * A speech model understands more than the words tell: it takes up whatever the learner says, and knows which questions
   * that answers.
   */
  function understood({ said, heard, step, answered: place }: Turn): Said | undefined {
    if (!heard) return undefined;
    const { wish } = heard;
    if (!step) return ownAnswer(wish ? again(place, "") : put(place, ""), spoken([planSpeech.heard]));
    const fact = wish && factAbout(said);
    const any = wish ? planSpeech.unknown : "ask" in step ? step.toAny : planSpeech.heard;
    const reply = ownAnswer(onwards(place, step, said, wish), fact ?? spoken([any]));
    return { ...reply, knows: { fact, meant: misspoken(place, said) } };
  }

  function factAbout(said: string): string | undefined {
    const [, fact] = asked.find(([words]) => words.test(said)) ?? [];
    return fact && spoken([fact]);
  }

  /** Where the plan goes after an answer of the model's own. */
  function onwards(place: PlanPlace, step: Step, said: string, wish: TalkWish | undefined): Said {
    if ("practise" in step) {
      if (wish) return back(place, "");
      return littleSaid.test(said) && place.put < 2 ? put(place, "") : next(place, "");
    }
    if (place.settled?.includes(place.step)) return next(place, "");
    return wish ? afterAnswer(place, step)(place, "") : rephrased(place);
  }

  /** The steps that need no answer any more. A last one that invites the learner to ask stays open for further questions. */
  function settledBy(place: PlanPlace, { answered, wish }: Heard): readonly number[] {
    const staysOpen = (step: number) => wish && step + 1 === plan.length && asksTheLearnerToAsk(plan[step] as Step);
    const open = openQuestions(topic, place).map(([step]) => step);
    return [...(place.settled ?? []), ...open.filter((step) => answered.includes(step) && !staysOpen(step))];
  }

  /** If the learner answers and asks something in one breath, the open question is answered. */
  function toldBesides(before: PlanPlace, said: string): Heard {
    const { step } = before;
    const open = plan[step];
    if (!open || "practise" in open) return { answered: [] };
    const told = sentences(said).filter((sentence) => !isQuestion(sentence));
    const beside = asksTheLearnerToAsk(open) ? "" : toldBesideQuestion(said);
    const answers =
      told.some((sentence) => open.known?.heard.test(sentence)) ||
      (beside !== "" && answer(before, beside).place.step > step);
    return { answered: answers ? [step] : [] };
  }

  /** The practised sentence that the learner now says again, but not quite right. */
  function misspoken({ step: open }: PlanPlace, said: string): string | undefined {
    const sentences = plan.slice(0, open).flatMap((step) => ("practise" in step ? step.practise[0] : []));
    return sentences.find((sentence) => shareOf(sentence, said) >= exactly && !says(said, sentence));
  }

  function answer(before: PlanPlace, said: string, heard?: Heard, endangered = inDanger(said)): Said {
    const turn = turnAt(before, said, heard);
    if (endangered) return { text: spoken(comfort), place: turn.place };
    return (
      afterTake(turn) ??
      leavingOrStaying(turn) ??
      triedSentence(turn) ??
      knownToPlan(turn) ??
      elsewhere(turn) ??
      aboutTheTalk(turn) ??
      understood(turn) ??
      takenUp(turn)
    );
  }

  return {
    open: () => put(beginning, spoken(topic.opening)),
    answer,
    meant({ step }, heard) {
      const open = plan[step];
      return open && "practise" in open ? meantWords(heard, open.practise[0]) : heard;
    },
    led({ leaving, elsewhere, ...place }, words, step = place.step) {
      return led({ ...place, answers: place.answers + 1, told: [...(place.told ?? []), words] }, words, step);
    },
    goOn(place, say) {
      const step = plan[place.step];
      return step && "practise" in step ? next(place, say) : again(place, say);
    },
    nextLine({ step }) {
      const open = plan[step];
      if (!open) return "Thank you, goodbye!";
      return "practise" in open ? open.practise[0] : open.take;
    },
  };
}

const farewell = (place: PlanPlace): Said => ownAnswer({ text: "", place, ends: true }, spoken([planSpeech.farewell]));

/** What the coach does in any talk without a word about its subject. */
const byItself: readonly TalkWish["id"][] = [
  "start_over",
  "louder",
  "slower",
  "faster",
  "level",
  "own_language",
  "time",
];

const wantsToStay = (said: string) => heardIn(said, ["go_on", "yes"]) !== undefined;
/** An answer in the form of a question: "Can I pay by card?" tells how the learner would like to pay. */
const asksFor = /^(?:ok(?:ay)?,? )?(?:can|could|may) (?:i|we)\b/i;
/** Whoever thanks for an offer has taken it. */
const offers = /\bmay I offer\b/i;
const beginning: PlanPlace = { step: 0, put: 0, answers: 0 };

/** A refusal and nothing else: "No? Then I'm in the hotel Central" goes on. */
const wantsNoMore = (said: string) => heardIn(said, ["no", "not_now", "stop", "skip"]) !== undefined;

function byTurns<Item>(items: readonly Item[], { answers }: PlanPlace): Item {
  return items[answers % items.length] as Item;
}
