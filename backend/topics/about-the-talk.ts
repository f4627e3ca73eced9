import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";

/** What a learner wants of the talk itself, whatever its subject is. */
export type TalkWish = "another_topic" | "correction" | "same_words" | "slower" | "faster" | "sound" | "stop";

const anotherTopic =
  /\b(?:talk|speak|chat|do) (?:about )?something (?:else|different)\b|\b(?:another|a new|a different|other|new) (?:topic|subject)\b|\bchange (?:the )?(?:topic|subject)\b|\b(?:don't|do not) (?:want|like) to talk about\b|^let's talk about .+ instead\b|\bi'm bored\b|换个?话题|聊点?别的/;

const correction =
  /\bwhat (?:did i (?:say|do)|was|is) wrong\b|\b(?:did|do) i (?:make|say|speak).*\b(?:mistakes?|wrong|right|correct(?:ly)?)\b|^(?:was|is) (?:it|that|this|my \w+) (?:right|correct|wrong|good english)\b|(?:哪里|哪儿|什么)说?错|说得?对[吗不]/;

const sameWords =
  /\b(?:say|repeat) (?:that|it|this|the question)(?: again| once more)?[.!? ]*$|\bwhat (?:was that|did you say)\b|再说一[遍次]/;

/** Tells it from the words, or from what the speech model has recognised in them. */
export function talkWish(text: string, intent?: RecognitionIntent | null): TalkWish | undefined {
  const heard = text.toLowerCase().replaceAll("’", "'");
  if (anotherTopic.test(heard)) return "another_topic";
  if (correction.test(heard)) return "correction";
  if (sameWords.test(heard)) return "same_words";
  switch (intent?.id) {
    case "change_topic":
      return "another_topic";
    case "stop_activity":
      return "stop";
    case "set_volume":
    case "set_mute":
      return "sound";
    case "control_playback":
      return intent.parameters.action === "replay" ? "same_words" : undefined;
    case "set_speech_rate":
      return ({ decrease: "slower", increase: "faster" } as const)[intent.parameters.operation as "decrease"];
    default:
      return undefined;
  }
}

const meaningOf = [
  /\bwhat(?: is|s| s)? the meaning of (?:the word )?(.+)$/,
  /\bwhat does (?:it|that|this) mean (.+)$/,
  /\bwhat (?:does|do|is) (?:the word )?(.+?) means?$/,
  /\bwhat(?:s| s| is)? means? (?:the word )?(.+)$/,
  /^(.+?) ?(?:是|什么)什?么?意思$/,
];

/** The word or words whose meaning is asked for. */
export function askedMeaning(text: string): string | undefined {
  const plain = text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}-]+/gu, " ")
    .trim();
  const [words] = meaningOf.flatMap((form) => form.exec(plain)?.[1] ?? []);
  return words && !/^(?:it|that|this|you)$/.test(words) ? words : undefined;
}
