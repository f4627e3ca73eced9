import { randomUUID } from "node:crypto";
import { type Context, Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { finite, type JsonRecord, listOf, text, uuid } from "../../src/common/read-json";
import { answerForm, inWords } from "../../src/learning/one-spelling";
import type { BackendContext, LearnerEnv } from "../context";
import { answeredOnce, isAnswered } from "../conversations/answered-once";
import { ownBody, ownSession } from "../free-chat/own-request";
import { heardRecording } from "../hearing/heard-recording";
import { preferencesOf } from "../learner/stored-preferences";
import { articleById, articles, type LibraryArticle } from "../library/library";
import { narrationPath } from "../library/media-routes";
import type { Narrations } from "../library/narrations";
import type { Choice } from "../library/piece";
import { soundOf } from "../voice/speaker";
import { type ActivityMode, type ActivityRound, keepRound, newRound, roundOf, some } from "./rounds";
import { heardSentences, sentenceGroups } from "./sentences";
import { fiveNumbers, meansNumber } from "./spoken-numbers";

type Step = (round: ActivityRound, body: JsonRecord) => ActivityRound;

/** The short activities that a card of the chat opens. Every request counts once, however often it is sent. */
export function routes(context: BackendContext, narrations: Narrations): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  /** Finds the round of the card that is open, lets the request change it and answers with it as it then is. */
  async function handle(
    c: Context<LearnerEnv>,
    modes: readonly ActivityMode[],
    begin: (mode: ActivityMode) => ActivityRound,
    steps: Record<string, Step>,
    action?: string,
  ): Promise<ActivityRound> {
    const { body, session } = await ownSession(context, c, "parentSessionId");
    const learner = c.get("learner");
    const { child, selectionId } = session.notes;
    const mode = modes.find((each) => each === child?.practiceMode);
    const request = uuid(body.requestId);
    if (!mode || !request || body.selectionId !== selectionId || !selectionId)
      throw new ApiError("This card visit has changed.", 409);
    const known = roundOf(context, learner, selectionId);
    if (body.action === "read" && known) return keepRound(context, learner, selectionId, lookedAt(known));
    return answeredOnce(context, learner, request, body, () => {
      if (body.action === "start" || body.action === "read")
        return keepRound(context, learner, selectionId, known ?? begin(mode));
      const step = steps[action ?? String(body.action)];
      if (!known || !step || known.id !== body.roundId) throw new ApiError("This group is over.", 409);
      return known.status === "active" ? keepRound(context, learner, selectionId, step(known, body)) : known;
    });
  }

  routes.post("chat2/activity", async (c) => {
    const round = await handle(c, ["number_listening"], () => newRound("number_listening", fiveNumbers()), {
      stop,
      answer: (now, { answer, itemId }) =>
        isAbout(now, itemId) ? judged(now, meansNumber(String(answer), now.items[now.index] ?? 0)) : now,
    });
    return c.json({
      ...common(round),
      total: 5,
      ...(round.status === "active" && {
        prompt: {
          itemId: heardItem(context, c.get("learner"), round),
          audioText: inWords(round.items[round.index] ?? 0),
        },
      }),
    });
  });

  routes.post("chat2/activity-listening", async (c) => {
    const round = await handle(
      c,
      ["news_listening", "sentence_listening"],
      (mode) => {
        if (mode === "sentence_listening") return newRound(mode, some(5, heardSentences.length));
        const news = articles.filter(({ level, piece }) => piece.kind === "article" && level === "A2");
        const article = news[Math.floor(Math.random() * news.length)]!;
        const questions = choicesOf(article.id).map((_, place) => place);
        return { ...newRound(mode, questions), article: article.id, ...narrated(c.get("learner"), article) };
      },
      {
        stop,
        answer: answerQuestion,
        play_start: (now, body) => {
          const { article, voice, listening } = now;
          const anew = article ? narrated(c.get("learner"), articleById(article)) : now;
          // Each recording comes to the same words at another time, so a new one begins at the beginning.
          return listening && anew.voice === voice ? playStart(now, body) : playStart({ ...now, ...anew }, {});
        },
        play_progress: heard,
        play_pause: playPause,
      },
    );
    return c.json(await listeningAnswer(c.get("learner"), round));
  });

  routes.post("chat2/activity-text", async (c) => {
    const group = (mode: ActivityMode) => {
      if (mode === "shadowing") context.mind.ears.attend?.();
      return newRound(mode, some(1, sentenceGroups.length));
    };
    const round = await handle(c, ["shadowing", "dictation"], group, {
      stop,
      submit: (now, { answers }) => (now.revealed ? now : submitted(now, listOf(text())(answers) ?? [])),
      // The round stays open, so that the learner can compare what they wrote.
      show_original: (now) => ({ ...now, revealed: true }),
    });
    return c.json(textAnswer(context, c.get("learner"), round));
  });

  routes.post("chat2/activity-audio", async (c) => {
    const group = () => newRound("shadowing", some(1, sentenceGroups.length));
    const recorded: Step = (round, { itemId }) => (isAbout(round, itemId) ? judged(round, true) : round);
    await mustSpeak(c.get("learner"), await ownBody(c));
    const round = await handle(c, ["shadowing"], group, { recorded }, "recorded");
    return c.json(textAnswer(context, c.get("learner"), round));
  });

  /** A recording without words doesn't count. The codes of these errors tell the app that the learner may record again. */
  async function mustSpeak(learner: string, { requestId, audio }: JsonRecord): Promise<void> {
    const request = String(requestId);
    if (isAnswered(context, learner, request)) return;
    const recording = Buffer.from(text()(audio) ?? "", "base64");
    const words = await heardRecording(context, learner, request, recording).catch((error) => {
      throw error instanceof ApiError ? new ApiError(error.message, error.status, "failed_before_dispatch") : error;
    });
    if (!words) throw new ApiError("I didn't catch any words. Please record again.", 400, "empty_audio");
  }

  async function listeningAnswer(account: string, round: ActivityRound) {
    const { mode, index, article, tries } = round;
    const answer = {
      account,
      kind: mode === "news_listening" ? "news" : "sentence",
      ...common(round),
      revision: round.attempts,
      total: round.items.length,
      answered: false,
    };
    if (!article) {
      const { say, ask, options } = heardSentences[round.items[index] ?? 0]!;
      const prompt = {
        itemId: heardItem(context, account, round),
        question: ask,
        audioText: say,
        options: shuffled(options, tries),
      };
      return { ...answer, ...(round.status === "active" && { prompt }) };
    }
    const news = articleById(article);
    const { positionMs = 0, creditedMs = 0, session } = round.listening ?? {};
    const { voice = "" } = round;
    const narration = narrations.nameOf(news, voice, round.narration);
    const words = await narrations.words(news, narration);
    const durationMs = Math.ceil((words.at(-1)?.end ?? 0) * 1000) + 500;
    const question = choicesOf(article)[index];
    return {
      ...answer,
      playback: {
        audioUrl: narrationPath(narration),
        durationMs,
        // A learner who has heard it to the end begins again.
        positionMs: positionMs > durationMs - 1000 ? 0 : positionMs,
        creditedMs: Math.min(creditedMs, durationMs),
        running: session !== undefined,
        playSessionId: session,
      },
      ...(round.status === "active" &&
        question && {
          prompt: {
            itemId: itemOf(round),
            question: question.ask,
            options: shuffled([question.right, ...question.wrong], tries),
          },
        }),
    };
  }

  /** An article as it can be heard by now, in the voice that the learner has chosen. */
  function narrated(learner: string, article: LibraryArticle) {
    const { ttsVoice: voice } = preferencesOf(context, learner);
    narrations.readAhead(article, voice);
    return { voice, narration: narrations.nameOf(article, voice) };
  }

  return routes;
}

const choicesOf = (article: string): Choice[] =>
  articleById(article).questions.filter((question): question is Choice => "right" in question);

/** Names the item that the learner works on. An answer to another one, which comes late, doesn't count. */
const itemOf = ({ id, index, looks = 0 }: ActivityRound) => `${id}:${index}:${looks}`;
/** The app keeps the sound of an item under its name, so that another voice has to give it another one. */
const heardItem = (context: BackendContext, learner: string, round: ActivityRound) =>
  `${itemOf(round)}:${soundOf(context, learner)}`;

const isAbout = (round: ActivityRound, itemId: unknown) => `${itemId}:`.startsWith(`${itemOf(round)}:`);

/** The app asks about a recording that hasn't arrived. The learner may record the sentence anew, so the old one won't count. */
const lookedAt = (round: ActivityRound): ActivityRound =>
  round.mode === "shadowing" ? { ...round, looks: (round.looks ?? 0) + 1 } : round;

function common({ id: roundId, status, index, correct, attempts }: ActivityRound) {
  return { roundId, status, index, correct, attempts, canContinue: status === "active" };
}

const stop: Step = (round) => ({ ...round, status: "stopped" });

/** The learner may mend a wrong answer once; then the round goes on with the next item. */
function judged(round: ActivityRound, right: boolean): ActivityRound {
  const attempts = round.attempts + 1;
  if (!right && round.tries === 0) return { ...round, attempts, tries: 1 };
  const index = round.index + 1;
  const total = round.mode === "shadowing" ? 3 : round.items.length;
  const status = index === total ? "completed" : "active";
  return { ...round, attempts, tries: 0, index, correct: round.correct + Number(right), status };
}

const answerQuestion: Step = (round, { choiceId, itemId }) => {
  // The first option that is kept is the right one, wherever it stands on the screen.
  return isAbout(round, itemId) ? { ...judged({ ...round, tries: 1 }, choiceId === "0") } : round;
};

function shuffled(options: readonly string[], seed: number) {
  const named = options.map((option, place) => ({ id: String(place), text: option }));
  const turn = (options.join("").length + seed) % options.length;
  return [...named.slice(turn), ...named.slice(0, turn)];
}

const playStart: Step = (round, { positionMs }) => ({
  ...round,
  listening: { creditedMs: 0, ...round.listening, session: randomUUID(), positionMs: placeOf(positionMs) },
});

/** Counts what the learner has heard since the last report. Whoever jumps ahead is credited with nothing. */
const heard: Step = (round, { playSessionId, positionMs }) => {
  const { listening } = round;
  if (!listening || listening.session !== playSessionId) return round;
  const place = placeOf(positionMs);
  const stretch = place - listening.positionMs;
  const creditedMs = listening.creditedMs + (stretch > 0 && stretch < 10_000 ? stretch : 0);
  return { ...round, listening: { ...listening, positionMs: place, creditedMs } };
};

const playPause: Step = (round, body) => {
  const { listening, ...rest } = heard(round, body);
  return listening ? { ...rest, listening: { ...listening, session: undefined } } : rest;
};

const placeOf = (positionMs: unknown) => finite({ min: 0 })(positionMs) ?? 0;

function submitted(round: ActivityRound, answers: readonly string[]): ActivityRound {
  const sentences = sentenceGroups[round.items[0] ?? 0]!;
  const pairs = sentences.map((sentence, place) => [answerForm(sentence), answerForm(answers[place] ?? "")] as const);
  const total = pairs.reduce((sum, [said]) => sum + said.split(" ").length, 0);
  const correct = pairs.reduce((sum, [said, written]) => sum + matchingWords(said.split(" "), written.split(" ")), 0);
  const status = correct === total ? "completed" : "active";
  return { ...round, attempts: round.attempts + 1, matched: { correct, total }, status };
}

function matchingWords(said: readonly string[], written: readonly string[]): number {
  const left = [...written];
  return said.filter((word) => {
    const place = left.indexOf(word);
    if (place >= 0) left.splice(place, 1);
    return place >= 0;
  }).length;
}

function textAnswer(context: BackendContext, account: string, round: ActivityRound) {
  const { mode, status, matched, revealed = false, attempts } = round;
  const sentences = sentenceGroups[round.items[0] ?? 0]!;
  const dictation = mode === "dictation";
  const prompts = sentences.map((audioText, index) => ({
    itemId: heardItem(context, account, { ...round, index }),
    audioText,
  }));
  return {
    account,
    kind: mode,
    ...common(round),
    total: 3,
    // After the fourth, the app saves no more.
    attempts: revealed ? 4 : Math.min(4, attempts),
    correctWords: matched?.correct ?? 0,
    totalWords: matched?.total ?? 0,
    showOriginalAvailable: dictation && status === "active" && !revealed,
    audioSource: "tts",
    isHumanVoice: false,
    ...(status === "active" && (dictation ? { prompts } : { prompt: prompts[round.index] })),
    ...(dictation && (revealed || status === "completed") && { originals: sentences, originalsRevealed: revealed }),
  };
}
