import { wordForm, words } from "../../src/learning/text-forms";
import { isExplicitConversationStop } from "../../src/realtime/session/turns/stop-phrases";
import type { LeadingCoach } from "../conversations/leading-coach";
import { denied, encouragements, littleSaid, onlyProgram } from "../free-chat/coach/answer";
import { corrected } from "../free-chat/coach/corrections/mistakes";
import { type Phrase, spoken } from "../free-chat/coach/phrase";
import { smallTalk, type Wish } from "../free-chat/coach/small-talk";
import { heardWish, isQuestion, type TalkWish } from "./about-the-talk";
import { needsEnglish, planHelp } from "./plan-help";
import { planSpeech } from "./plan-speech";
import {
  asksTheLearnerToAsk,
  exactly,
  ownAnswer,
  type PlanPlace,
  planSteps,
  type Said,
  shareOf,
  tried,
} from "./plan-steps";
import type { PlannedTopic, TopicQuestion } from "./planned-topic";

/** Leads through the plan of a topic. Whatever else the learner says is answered first, and the plan waits. */
export function planCoach(topic: PlannedTopic): LeadingCoach<PlanPlace> {
  const { plan, remarks = {}, asked = [] } = topic;
  const steps = planSteps(topic);
  const { put, easier, rephrased, next, again, back, afterAnswer, afterPractice } = steps;
  const { explained, inEnglish, judged, hinted } = planHelp(topic, steps);

  /** Answers what isn't about the subject but about the talk itself. */
  function aboutTheTalk(place: PlanPlace, said: string, { id, about }: TalkWish): Said | undefined {
    switch (id) {
      case "another_topic":
        return { text: spoken([planSpeech.otherTopics, planSpeech.orStay]), place: { ...place, leaving: true } };
      case "start_over":
        return ownAnswer(put(beginning, ""), spoken([planSpeech.fromTheStart]));
      case "stop":
        return { text: spoken([planSpeech.farewell]), place, ends: true };
      case "repeat":
        return again(place, spoken([planSpeech.repeat]));
      case "louder":
        return again(place, spoken([planSpeech.sound]));
      case "slower":
      case "faster":
        return { ...again(place, spoken([planSpeech[id]])), pace: id };
      case "correction":
        return judged(place, said, about);
      case "meaning":
        return notUnderstood(place, about);
      case "english":
        return inEnglish(place, said, about);
      case "idea":
        return hinted(place);
      case "complaint":
        return ownAnswer(back(place, ""), spoken([planSpeech.sorry]));
      case "question":
      case "remark":
        return undefined;
    }
  }

  /** A question has easier words; a sentence to practise has none, so it is explained. */
  function notUnderstood(place: PlanPlace, about: string | undefined): Said {
    const step = plan[place.step];
    const unclear = about?.toLowerCase() ?? (step && "practise" in step && wordForm(step.practise[0]));
    return unclear ? explained(place, unclear) : easier(place, spoken([planSpeech.easier]));
  }

  /** Whoever talks by themselves in place of trying the sentence isn't sent back to it. */
  function practised(place: PlanPlace, right: number, said: string): Said {
    if (right >= exactly) return afterPractice(place, spoken([planSpeech.exactly]));
    if (right >= tried) {
      return place.put < 2
        ? put(place, spoken([planSpeech.almost]))
        : afterPractice(place, spoken([planSpeech.goodTry]));
    }
    const aside = besideTheSubject(place, said);
    if (aside) return aside;
    const say = spoken([planSpeech.heard]);
    return littleSaid.test(said) && place.put < 2 ? put(place, say) : afterPractice(place, say);
  }

  /** Takes what was said for what it is. */
  function reaction(place: PlanPlace, step: TopicQuestion, said: string): Said {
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

  /** Answers what the topic has a remark for, and what would mean the same in any conversation. */
  function besideTheSubject(place: PlanPlace, said: string): Said | undefined {
    const text = corrected(said.trim());
    if (needsEnglish(said)) return inEnglish(place, said);
    const heard = text.toLowerCase().replaceAll("’", "'");
    const step = plan[place.step];
    const question = step && "ask" in step ? step : undefined;
    const remark = words(heard).find((word) => Object.hasOwn(remarks, word) && !denied(text, word));
    if (remark) {
      const answers = question && !isQuestion(said) && (question.known?.heard.test(text) ?? true);
      return (answers ? next : back)(place, spoken([remarks[remark] as Phrase]));
    }
    return (
      smallTalkAbout(place, heard) ?? (question && asksTheLearnerToAsk(question) ? undefined : askedBack(place, heard))
    );
  }

  /** Long sentences belong to the subject, unless they tell of a feeling. */
  function smallTalkAbout(place: PlanPlace, heard: string): Said | undefined {
    const short = words(heard).length <= 6;
    const row = smallTalk.find((entry) => (short || typeof entry.goesOn === "object") && entry.heard.test(heard));
    if (!row) return undefined;
    const { goesOn, wish } = row;
    if (wish === "review" || wish === "subjects") return again(place, spoken([planSpeech.later]));
    if (goesOn === "next_subject") return next(place, spoken([planSpeech.nextQuestion]));
    const say = spoken(byTurns(row.say, place));
    if (wish === "goodbye") return { text: say, place, ends: true };
    const goOn = typeof goesOn === "object" ? next : goesOn === "easier_question" ? easier : back;
    return { ...goOn(place, say), pace: paceOf(wish) };
  }

  function askedBack(place: PlanPlace, heard: string): Said | undefined {
    if (!isQuestion(heard)) return undefined;
    const aboutCoach = /\b(?:do|did|are|were|have) you\b|\byours?\b/.test(heard)
      ? byTurns(onlyProgram, place)
      : planSpeech.unknown;
    return ownAnswer(back(place, ""), spoken([aboutCoach]));
  }

  return {
    open: () => put(beginning, spoken(topic.opening)),
    answer({ leaving, ...before }, said, reported) {
      const place = { ...before, answers: before.answers + 1 };
      const step = plan[place.step];
      const leaves = isExplicitConversationStop(said) || (leaving && noMore.test(said));
      if (!step || leaves) return { text: spoken([planSpeech.farewell]), place, ends: true };
      if (leaving && goOn.test(said)) return again(place, "");
      const answered = { ...place, told: [...(place.told ?? []), said] };
      if ("take" in step && said === step.take) return next(answered, spoken([step.toTake ?? step.toAny]));
      const right = "practise" in step ? shareOf(step.practise[0], said) : 0;
      if (right >= exactly) return practised(answered, right, said);
      const wish = reported ?? heardWish(said);
      const ofTheScene = !wish || ["question", "remark", "complaint"].includes(wish.id);
      const [, known] = (ofTheScene && asked.find(([words]) => words.test(said))) || [];
      if (known) return afterAnswer(place, step)(answered, spoken([known]));
      const aside = wish && aboutTheTalk(place, said, wish);
      if (aside) return aside;
      if ("practise" in step) {
        const reply = practised(answered, right, said);
        return wish?.id === "remark" ? { ...reply, afterOwnAnswer: reply.place.question } : reply;
      }
      if (wish?.id === "remark") return ownAnswer(rephrased(answered), spoken([planSpeech.heard]));
      if (wish?.id === "question" && !asksTheLearnerToAsk(step)) {
        return ownAnswer(back(answered, ""), spoken([planSpeech.unknown]));
      }
      return reaction(answered, step, said);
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

const goOn = /^(?:(?:yes|yeah|ok(?:ay)?|sure|go on|continue|here)\b|好|继续)[^?]{0,15}$/i;
const beginning: PlanPlace = { step: 0, put: 0, answers: 0 };

/** A refusal and nothing else: "No? Then I'm in the hotel Central" goes on. */
const noMore =
  /^(?:(?:no|nope|stop|another|other)\b(?:[\s,.!]+(?:thanks?|thank you|please|stop|another|other|topic|one|it|here|now))*[.!\s]*|不.{0,6})$/i;

function byTurns<Item>(items: readonly Item[], { answers }: PlanPlace): Item {
  return items[answers % items.length] as Item;
}
