import { says, shareOf, spokenForm } from "../coach/corrections/same-answers";
import { spoken } from "../coach/phrase";
import type { Card, Reply } from "../conversations/leading-coach";
import { planSpeech } from "./plan-speech";
import type { PlannedTopic, Step, TopicQuestion } from "./planned-topic";
import { toldAlready } from "./told-already";
import { isAboutPicture, questionCard, sentenceCard, sentenceDone } from "./topic-cards";

export type PlanPlace = {
  /** The step of the plan that is open, counted from 0. */
  step: number;
  /** How often it was put, and in which words the last time. */
  put: number;
  question?: string;
  /** How often the learner has spoken of something else since. */
  passedOver?: number;
  /** Answers given so far; they vary the wording. */
  answers: number;
  /** What the learner has told, the newest last. */
  told?: readonly string[];
  /** The steps that it settled, counted from 0, also before they came. */
  settled?: readonly number[];
  /** They wanted another topic, and were asked whether to stop. */
  leaving?: boolean;
  /** They talk about something else with a model, until the plan goes on. */
  elsewhere?: boolean;
};

export type Said = Reply<PlanPlace>;

export type PlanSteps = ReturnType<typeof planSteps>;

/** Where the plan of a topic goes from a place: each way says something first. */
export function planSteps(topic: PlannedTopic) {
  const { plan } = topic;

  /** Puts the open step: as it stands, then in an easier form, and then the next one in its place. */
  function put(place: PlanPlace, say: string): Said {
    const step = plan[place.step];
    if (!step) return { text: joined(say, spoken(topic.ending)), place, ends: true };
    const first = place.put === 0;
    if (isSettled(place)) return passed(place, step, put(onwards(place), say));
    if (place.put > 1 || isSaid(place, step)) return put(onwards(place), say);
    const question =
      "practise" in step
        ? spoken([first ? planSpeech.sayIt : planSpeech.onceMore], { sentence: step.practise[0] })
        : spoken([first ? firstForm(place, step) : step.choice]);
    const card = "practise" in step ? sentenceCard(topic, step) : questionCard(topic, step);
    return {
      text: joined(say, question),
      place: { ...place, put: place.put + 1, question, passedOver: 0, elsewhere: undefined },
      card: first ? card : undefined,
    };
  }

  const isSettled = (place: PlanPlace) => (place.settled?.includes(place.step) ?? false) || isSeen(place);

  /** Whoever describes a picture often tells at once what the next question is about. */
  function isSeen({ step, put, told = [] }: PlanPlace): boolean {
    const open = plan[step];
    const waits = put === 0 && open !== undefined && "ask" in open && step + 1 < plan.length;
    return waits && isAboutPicture(topic.type) && toldAlready(open, told);
  }

  /** What would have come into view with a question that needn't be put comes with the next one. */
  function passed({ put: seen }: PlanPlace, step: Step, reply: Said): Said {
    if (reply.card || reply.ends || seen || "practise" in step) return reply;
    return { ...reply, card: questionCard(topic, step) };
  }

  /** A sentence that the learner has found by themselves. */
  const isSaid = ({ told = [] }: PlanPlace, step: Step) =>
    "practise" in step && told.some((text) => says(text, step.practise[0]));

  /** Nobody is asked for what they have told already. */
  const firstForm = ({ told = [] }: PlanPlace, { ask, known }: TopicQuestion) =>
    known && told.some((text) => known.heard.test(text)) ? known.ask : ask;

  /** In an easier form. Whoever doesn't understand the last question isn't sent away for it. */
  function easier(place: PlanPlace, say: string): Said {
    const last = place.put > 1 && place.step + 1 === plan.length;
    return last ? again(place, say) : put({ ...place, put: Math.max(1, place.put) }, say);
  }

  /**
   * After an answer to something else: the question in other words, unless these offer what has been told. The last one
   * isn't put a third time.
   */
  function rephrased(place: PlanPlace): Said {
    const step = plan[place.step];
    if (!step || (place.put > 1 && place.step + 1 === plan.length)) return back(place, "", 0);
    return "ask" in step && isChosen(place, step) ? back(place, "", 1) : easier(place, "");
  }

  /** A sentence that was open for practice goes, whether the learner has tried it or not. */
  function next(place: PlanPlace, say: string, tried = false): Said {
    const reply = put(onwards(place), say);
    if (!("practise" in (plan[place.step] ?? {}))) return reply;
    return { ...reply, card: { ...sentenceDone(topic, tried), ...reply.card } };
  }

  /** Once more the same question, unless it was answered. */
  function again(place: PlanPlace, say: string): Said {
    if (place.elsewhere) return { text: say, place };
    const last = place.step + 1 >= plan.length;
    if (isSettled(place) && !last) return next(place, say);
    if (isSettled(place) || !plan[place.step]) return askedAll(place, say);
    return place.question ? { text: joined(say, place.question), place } : put(place, say);
  }

  /** Back to the open question, after something else. One that was passed over so often is left alone. */
  function back(place: PlanPlace, say: string, often = "practise" in (plan[place.step] ?? {}) ? 1 : 2): Said {
    const { step, passedOver = 0 } = place;
    if (passedOver < often) return again({ ...place, passedOver: passedOver + 1 }, say);
    return step + 1 >= plan.length ? askedAll(place, say) : next(place, say);
  }

  /** The coach closes the talk once the learner wants nothing more. */
  const askedAll = (place: PlanPlace, say: string): Said => ({ text: say, place: { ...place, step: plan.length } });

  /** How the plan goes on after the answer to a question. It never ends with one: the learner may want to know more. */
  function afterAnswer(place: PlanPlace, step: Step): (place: PlanPlace, say: string) => Said {
    return asksTheLearnerToAsk(step) && place.step + 1 < plan.length ? next : back;
  }

  /** A model has led to a step in its own words, or stayed with the open one. What it passed comes into view, too. */
  function led(place: PlanPlace, said: string, wanted: number): Omit<Said, "text"> {
    const to = Math.min(wanted, plan.length);
    const [open, step] = [plan[place.step], plan[to]];
    if (to === place.step) return { place: { ...place, put: place.put + 1 }, ends: !step };
    const cards = plan.slice(Math.min(place.step + 1, to), to + 1).flatMap((each) => {
      if ("ask" in each) return questionCard(topic, each) ?? [];
      return each === step ? sentenceCard(topic, each) : [];
    });
    const left = open && "practise" in open && sentenceDone(topic, shareOf(open.practise[0], said) >= tried);
    const card = left || cards.length > 0 ? { ...left, ...(cards.at(-1) as Card) } : undefined;
    return {
      place: { ...place, step: to, put: 1, question: step && firstWords(step), passedOver: 0 },
      card,
      // A model that only miscounts sends nobody away in the middle.
      ends: !step && place.step + 1 === plan.length,
    };
  }

  return { put, easier, rephrased, next, again, back, afterAnswer, led };
}

/** The plan knows no certain answer: a speech model gives one of its own, and any other voice says `text`. */
export function ownAnswer(reply: Said, text: string): Said {
  return { ...reply, text: joined(text, reply.text), afterOwnAnswer: reply.text };
}

/** How a step begins where only the script leads. */
const firstWords = (step: Step) =>
  "practise" in step ? spoken([planSpeech.sayIt], { sentence: step.practise[0] }) : step.ask[0];

export const asksTheLearnerToAsk = (step: Step) => "ask" in step && (step.mayAsk || step.take.endsWith("?"));

export const exactly = 0.8;
export const tried = 0.4;

/** What the learner may answer, by its place in the plan: the open question, and all that wait for an answer or for their turn. */
export function openQuestions({ plan }: PlannedTopic, { step: open, question, settled = [] }: PlanPlace) {
  return plan.flatMap((step, place): [place: number, question: string][] => {
    if (settled.includes(place) || "practise" in step) return [];
    if (place === open) return [[place, question ?? step.ask[0]]];
    return asksTheLearnerToAsk(step) ? [] : [[place, step.ask[0]]];
  });
}

const isChosen = ({ told = [] }: PlanPlace, step: TopicQuestion) => told.some((text) => chooses(text, step));

/** Names one of the things between which the easier form of a question lets the learner choose. */
export function chooses(text: string, { ask, choice }: TopicQuestion): boolean {
  const known = spokenForm(`${ask[0]} ${smallWords}`).split(" ");
  const offered = spokenForm(choice[0])
    .split(" ")
    .filter((word) => !known.includes(word));
  return shareOf(offered.join(" "), text) > 0;
}

const smallWords = "a an the and or not to of in on at is are was do does did it you your yours more like one ones";

const onwards = (place: PlanPlace): PlanPlace => ({ ...place, step: place.step + 1, put: 0 });
const joined = (...texts: string[]) => texts.filter(Boolean).join(" ");
