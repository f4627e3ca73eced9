import { plainForm, words } from "../../src/learning/text-forms";
import { isExplicitConversationStop } from "../../src/realtime/session/turns/stop-phrases";
import { smallTalk } from "../free-chat/coach/small-talk";

/** What a learner wants of the talk itself, whatever its subject is, as the speech model is told of it. */
export const talkWishes = {
  repeat: "to hear the coach's last words again",
  slower: "slower speech",
  faster: "faster speech",
  louder: "another volume",
  meaning: "to know what a word or the coach's words mean, or they didn't understand",
  english: "the English for something, or they used a word of another language",
  correction: "to know what is right or wrong in their English, or how to say it better",
  idea: "to know what they could say",
  time: "a moment to think, or to do something else",
  question: "to know or get something else, from the coach or the person whom the coach plays",
  complaint: "they are unhappy with the coach or with this talk, not with something in the scene",
  start_over: "to do this talk again, or in another way",
  another_topic: "to talk about something else",
  stop: "to end the talk, or they say goodbye",
} as const;

export type TalkWish = {
  id: keyof typeof talkWishes;
  /** The word or words that it is about. */
  about?: string;
};

/** What a speech model has understood. Where none listens, the words alone must tell. */
export type Heard = {
  wish?: TalkWish;
  /** The steps of the plan that the words settle, counted from 0. */
  answered: readonly number[];
};

/** Tried from the top, on lower-case text with straight apostrophes. */
const heardWishes: readonly [TalkWish["id"], RegExp][] = [
  [
    "start_over",
    /(?:^|\b(?:(?:can|could|may|shall) (?:i|we)|let's|let me|(?:want|like) to|please) )(?:do|play) (?:it|this|that) (?:all )?again\b(?! with\b)|\bstart (?:again|over)\b|从头|重新开始/,
  ],
  [
    "another_topic",
    /\b(?:talk|speak|chat|(?<!\b(?:i'd|would) )do) (?:about )?something (?:else|different)\b|\b(?:another|a new|a different|other|new) (?:topic|subject)\b|\bchange (?:the )?(?:topic|subject)\b|\b(?:don't|do not) (?:want|like) to talk about\b|^let's talk about .+ instead\b|\bi'm bored\b|换个?话题|聊点?别的/,
  ],
  [
    "stop",
    /\b(?:(?:can|could|may|shall) we|let's|i(?:'d| would) like to|i want to) (?:stop|(?:continue|go on|finish|do) (?:it |this |that )?(?:tomorrow|later|another (?:time|day)|next time))\b/,
  ],
  [
    "correction",
    /\bwhat (?:did i (?:say|do)|was|is) wrong\b|\b(?:did|do) i (?:make|say|speak).*\b(?:mistakes?|wrong|right|correct(?:ly)?)\b|\b(?:my|what|which|any) (?:\w+ )?mistakes?\b|\bmistakes? (?:did|do|have) i\b|^(?:was|is) (?:it|that|this|my \w+) (?:right|correct|wrong|good english)\b|^was (?:it|that|my english) (?:good|ok(?:ay)?)\b|\bsay (?:it|that|this) (?:better|right|correctly)\b|\b(?:a )?better way to say\b|\bcorrect (?:me|my|that|it)\b|^is (?:it )?["“'].+ or .+\?|^(?:is|was) ["“'].+["”'] (?:right|correct|wrong|ok(?:ay)?|good)\b|^(?:is it (?:right|correct|ok(?:ay)?) to say|can (?:i|you) say) ["“']|(?:哪里|哪儿|什么)说?错|说得?对[吗不]/,
  ],
  [
    "repeat",
    /\b(?:say|repeat) (?:that|it|this|the question)(?: again| once more|,? please)*(?:$|[.,!?])|^(?:please )?(?:repeat|again|once more)\b.{0,12}$|\bwhat (?:was that|did you (?:say|ask))\b|\b(?:didn't|don't|can't|not|couldn't) (?:hear|catch)(?: (?:it|that|this|you|what|the (?:last|question|sentence|word))\b.*)?[.!? ]*$|再说一[遍次]|没听清/,
  ],
  [
    "meaning",
    /\b(?:don't|didn't|can't|not) (?:really )?understand\b|^(?:(?:this|it|that)(?: \w+)?(?:'s| is) )?too (?:difficult|hard)(?: for me)?[.! ]*$|\bdon't know (?:this|that) word[.! ]*$|\bwhat do you mean\b|不明白|不懂|没听懂|^什么意思/,
  ],
  [
    "idea",
    /\bhint\b|\bgive me an example\b|提示|\bwhat (?:should|can|could|do) i (?:say|answer)\b|^(?:(?:please|can you|i need) )?help(?: me)?(?:,? please)?[.!? ]*$/,
  ],
  [
    "time",
    /^(?:(?:ok(?:ay)?|hm+|uh|well),? )*(?:let me think|(?:one|just a|wait a) (?:moment|minute|second))\b(?! and\b).{0,20}$|让我想想|等一下/,
  ],
  [
    "complaint",
    /\byou(?:'re| are) (?:not|so|very|really|too|a)\b.*\b(?:friendly|nice|kind|helpful|rude|bad|boring|strange|listening)\b|\byou (?:don't|didn't|never) (?:listen|answer|help)|\b(?:that|this|it)(?:'s| is) not (?:fair|acceptable|good enough)\b|\b(?:that|this)(?:'s| is) (?:terrible|ridiculous|unacceptable)\b|\btoo many questions\b/,
  ],
];

/** Tells it from the words alone. */
export function heardWish(text: string): TalkWish | undefined {
  const heard = plainForm(text);
  if (isExplicitConversationStop(text) || (words(text).length <= 6 && farewells?.heard.test(heard)))
    return { id: "stop" };
  const about = askedMeaning(text);
  if (about) return { id: "meaning", about };
  if (tellsOfOthers.test(heard)) return undefined;
  const [id] = heardWishes.find(([, form]) => form.test(heard)) ?? [];
  return id && { id };
}

/** "She couldn't hear him" is no wish to hear the coach again. */
const tellsOfOthers =
  /^(?:(?:and|because|but|i think|maybe|so),? )*(?:he|she|they|people|nobody|somebody)\b[^.!?]*[.! ]*$/;

const farewells = smallTalk.find(({ wish }) => wish === "goodbye");

const meaningOf = [
  /\bwhat do you mean by (?:the word )?(.+)$/,
  /\bwhat(?: is|s| s)? the meaning of (?:the word )?(.+)$/,
  /\bwhat does (?:it|that|this) mean (.+)$/,
  /\bwhat (?:does|do|is) (?:the word )?(.+?) means?$/,
  /\bwhat(?:s| s| is)? means? (?:the word )?(.+)$/,
  /^what(?: is| s) (?:an? )?([\p{L}-]+)$/u,
  /^(.+?) ?(?:是|什么)什?么?意思$/,
];

/** The word or words whose meaning is asked for. */
function askedMeaning(text: string): string | undefined {
  const [, quoted] = /\bunderstand (?:the word )?["“'](.+?)["”']/i.exec(text) ?? [];
  if (quoted) return quoted.toLowerCase();
  const plain = text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}-]+/gu, " ")
    .trim();
  const [asked] = meaningOf.flatMap((form) => form.exec(plain)?.[1] ?? []);
  return asked && !/^(?:it|that|this|you|next|new|wrong|different)$/.test(asked) ? asked : undefined;
}

/** The learner asks something, other than by guessing an answer aloud. */
export function isQuestion(text: string): boolean {
  const last =
    text
      .trim()
      .split(/(?<=[.!?])\s+/)
      .at(-1) ?? "";
  return /^(?:(?:and|but|so|ok(?:ay)?|oh|wait|sorry|excuse me|please|one (?:more|last) question)[,:]? )*(?:who|what|when|where|why|how|which|is|are|was|do|does|did|can|could|will|would|should|must|may|have|has)\b.*\?/i.test(
    last,
  );
}
