/*
 * Works out one turn of a conversation in two stages. The slow stage looks for mistakes in the
 * learner's words and asks the model about danger, material or where to lead the talk. The quick
 * stage, answeredTurn, takes the resulting thought, forms the reply, keeps both sides and moves
 * the conversation on. The quick stage never waits, so whatever needs a model has to be found out
 * beforehand. Both stages read the turn from the same request body.
 */
import { ApiError } from "../../src/api/api-error";
import { type ChatMessage, type MaterialAttachment, validAttachment } from "../../src/chat/chat-message";
import { withDeadline } from "../../src/common/deadline";
import { boolean, filled, type JsonRecord, optional, recordOf, where } from "../../src/common/read-json";
import type { Preferences } from "../../src/settings/preferences";
import type { BackendContext } from "../context";
import type { KeptConversation } from "../conversations/conversations";
import { coachOf, followed, meantIn, written } from "../conversations/lead";
import type { Reply } from "../conversations/leading-coach";
import { withLesson } from "../conversations/lesson-cards";
import { withNextLesson } from "../conversations/next-lesson";
import { recordUsesIn } from "../conversations/own-uses";
import { wordless } from "../conversations/own-words";
import { requestedPractice } from "../conversations/requested-practice";
import { mayCorrectAtOnce, seeAtOnce } from "../corrections/at-once";
import { lookAt } from "../corrections/look-at-words";
import { preferencesOf } from "../learner/stored-preferences";
import type { Show } from "../replies-in-the-making";
import { writtenWords } from "../request-body";
import { questionToLead, replyAsLed } from "./led-reply";
import { replyToMaterial, type Thought, thoughtAbout } from "./material-reply";
import { correctionAtOnce, correctionOf, keepMaterial } from "./stored-material";

/**
 * What the app gets back. A reply that ends something sets end in a conversation and
 * sectionComplete in a practice, not both.
 */
export type TurnResult = {
  message: ChatMessage;
  userMessage?: ChatMessage;
  cards: ChatMessage[];
  preferences?: Preferences;
  end: boolean;
  sectionComplete: boolean;
};

/** What the learner brings: words, material, a transcribed take, the wish for a practice, or only that the coach begins. */
export const readTurn = recordOf("dropped", {
  text: optional(writtenWords),
  attachment: optional(where((value) => value as MaterialAttachment, validAttachment)),
  userItemId: optional(filled),
  taskId: optional(filled),
  opening: optional(boolean),
  spoken: optional(boolean),
});

type Turn = NonNullable<ReturnType<typeof readTurn>>;

/** Answers a turn and keeps both sides of it. */
export function answeredTurn(
  context: BackendContext,
  conversation: KeptConversation,
  request: string,
  body: JsonRecord,
  thought?: Thought,
): TurnResult {
  const turn = readTurn(body);
  // An unreadable body is refused here, before anything is kept.
  if (!turn) throw new ApiError("This message can't be sent.", 400);
  const { id: sessionId, learner, topic, practice, messages, aloud } = conversation;
  // The reply comes before the learner's message: it throws when there is nothing to answer or a
  // practice isn't available, and the shared material must not have been stored by then.
  const reply = replyTo(context, conversation, turn, thought);
  const own = ownMessage(context, conversation, request, turn, thought?.aboutMaterial?.seen);
  const cards = reply.card ? [written(context, { id: `card_${request}`, role: "assistant", ...reply.card })] : [];
  // The ids are made from the request, with a mark for a topic: a request "x" gives "a_topic_x"
  // there and "a_x" elsewhere.
  const message = written(context, {
    id: `${topic ? "a_topic" : "a"}_${request}`,
    role: "assistant",
    content: reply.text,
    speechSessionId: sessionId,
  });
  // A take is in the messages already. It is taken out and put back with its correction, so
  // [opening, take] becomes [opening, corrected take, card, answer].
  const now = [...messages.filter(({ id }) => id !== own?.id), ...(own ? [own] : []), ...cards, message];
  recordUsesIn(context, conversation, now);
  followed(context, conversation, reply, { messages: now, aloud: aloud && { words: "", text: reply.text } });
  return {
    message,
    // Plain words are on the learner's screen already.
    userMessage: own?.attachment || own?.correction ? own : undefined,
    cards,
    preferences: reply.settings && preferencesOf(context, learner),
    end: !practice && reply.ends === true,
    sectionComplete: practice !== undefined && reply.ends === true,
  };
}

/** What the learner says in a turn: typed, or written down by who heard it. */
function wordsIn(
  context: BackendContext,
  conversation: KeptConversation,
  { text: words, userItemId, spoken: aloud }: Turn,
): string | undefined {
  // Typed words win over a take. An unknown userItemId gives undefined, which replyTo refuses.
  const said = words ?? conversation.messages.find(({ id }) => id === userItemId)?.content;
  // Only words marked as spoken are matched to what may have been meant; typed ones stay as they
  // are.
  return said && aloud ? meantIn(context, conversation, said) : said;
}

function replyTo(
  context: BackendContext,
  conversation: KeptConversation,
  turn: Turn,
  thought: Thought | undefined,
): Reply<unknown> {
  const coach = coachOf(context, conversation);
  const { taskId, attachment } = turn;
  // The first that applies decides: opening, practice, material, then words.
  if (turn.opening) return withNextLesson(context, conversation.learner, coach.open());
  if (taskId) {
    const practice = requestedPractice(context, conversation, taskId);
    if (!practice) throw new ApiError("This practice isn't available here.", 404);
    return practice;
  }
  if (attachment) return replyToMaterial(context, conversation, { material: attachment, words: turn.text }, thought);
  const words = wordsIn(context, conversation, turn);
  if (words === undefined) throw new ApiError("There is nothing to answer.", 400);
  const { led, inDanger } = thought ?? {};
  // A reply led by the model is used if it fits; otherwise the coach answers by itself from its
  // place in the conversation.
  const reply =
    (led && replyAsLed(context, conversation, words, led)) ??
    coach.answer(conversation.place, words, undefined, inDanger);
  // No lesson is added when the learner may be in danger.
  return inDanger ? reply : withLesson(context, conversation, reply, { words, heard: led });
}

/** A text that the learner shares to have it corrected. */
function sharedToCorrect({ attachment: material }: Turn): string | undefined {
  return material?.kind === "text" && material.intent === "correct" ? material.text : undefined;
}

/** What the learner wants to have corrected in this turn: such a text, or all that they say. */
function textToCorrect(context: BackendContext, { learner, messages }: KeptConversation, turn: Turn) {
  const shared = sharedToCorrect(turn);
  // Compared with undefined, so an empty shared text doesn't fall through to the learner's own
  // words.
  if (shared !== undefined) return shared;
  const { text: words, userItemId } = turn;
  if (preferencesOf(context, learner).correctionMode !== "immediate_and_review") return undefined;
  // Here a take comes before typed words, the other way round than in wordsIn.
  const said = messages.find(({ id }) => id === userItemId)?.content ?? words;
  return said && mayCorrectAtOnce(said) ? said : undefined;
}

/** So long an answer may wait for a correction that nobody asked for just now. */
const patience = 10_000;

/** Has what is to be corrected in a turn looked at. Only who asked for that very text hears that nobody can. */
export async function lookedThrough(
  context: BackendContext,
  conversation: KeptConversation,
  body: JsonRecord,
): Promise<void> {
  const turn = readTurn(body);
  const text = turn && textToCorrect(context, conversation, turn);
  if (!text) return;
  const { learner } = conversation;
  const look = () => lookAt(context, learner, [text]);
  // Three ways: a text shared for correction may fail the turn; a model's look at other words may
  // take ten seconds, and its failure is swallowed; without such a model the quick look is enough.
  if (sharedToCorrect(turn) !== undefined) await look();
  else if (context.mind.findMistakes) await withDeadline(patience, look).catch(() => {});
  else await seeAtOnce(context, learner, text);
}

/** Finds out what has to be known before a turn can be answered. */
export async function thoughtOf(
  context: BackendContext,
  conversation: KeptConversation,
  request: string,
  body: JsonRecord,
  show: Show,
): Promise<Thought> {
  // A body that can't be read counts as an empty turn here, since answeredTurn refuses it later.
  const turn = readTurn(body) ?? {};
  const { attachment: material, text: written, userItemId } = turn;
  const shared = material?.kind === "text" ? material.text : "";
  const words = wordsIn(context, conversation, turn);
  // The take is already among the messages and would otherwise reach the model twice, as history
  // and as the words to judge.
  const before = conversation.messages.filter(({ id }) => id !== userItemId);
  const message = { id: request, words: `${words ?? ""}\n${shared}`.trim(), before: () => before };
  // Asked first and about shared text too. In danger nothing else is thought about, so no other
  // reply is prepared.
  if (await context.mind.inDanger(message)) return { inDanger: true };
  if (material) {
    const about = { material, words: written };
    return { inDanger: false, aboutMaterial: await thoughtAbout(context, conversation, about, show) };
  }
  // Only plain words outside a practice are led by the model.
  const talks = words && !turn.taskId && !conversation.practice;
  const question = talks && questionToLead(context, { ...conversation, messages: before }, words);
  // Without a model that leads, led stays undefined and the coach answers.
  return { inDanger: false, led: question ? await context.mind.leads?.({ ...question, show }) : undefined };
}

/** The learner's half of a turn as it is kept: a take has been there since it was transcribed. */
function ownMessage(
  context: BackendContext,
  conversation: KeptConversation,
  request: string,
  turn: Turn,
  seen: string | undefined,
): ChatMessage | undefined {
  const { id: sessionId, learner, messages } = conversation;
  const { text: words, attachment: material, userItemId, spoken: aloud } = turn;
  const toCorrect = textToCorrect(context, conversation, turn);
  // A shared text gets its full correction, while words just said get what can be told at once.
  const correct = sharedToCorrect(turn) === undefined ? correctionAtOnce : correctionOf;
  const correction = toCorrect ? correct(context, learner, toCorrect) : undefined;
  const take = messages.find(({ id }) => id === userItemId);
  // Returned as it was but for the correction, and not written as a new message.
  if (take) return { ...take, correction };
  // An opening or a wish for a practice leaves no message of the learner.
  if (!words && !material) return undefined;
  // The material takes the request id as its own, so a turn has at most one piece.
  const attachment = material && keepMaterial(context, learner, { id: request, sessionId }, material, seen);
  return written(context, {
    id: `u_${request}`,
    role: "user",
    content: words ?? wordless[material?.kind ?? "text"],
    spoken: aloud,
    attachment,
    correction,
  });
}
