import { createHash } from "node:crypto";
import { defaultPreferences } from "../../src/settings/preferences";
import { flite } from "../mouth/flite";
import type { Mouth } from "../mouth/mouth";
import type { SentenceToRead } from "../mouth/narration";
import { articles, type LibraryArticle } from "./library";
import { readingPace } from "./word-timing";

export type Speaker = { voice?: string; speed: number };

/**
 * Who reads an article, and how fast. Whoever has chosen another voice than the recommended one hears it here, too; for
 * all others, articles and stories have their own.
 */
export function speakerOf(
  { piece, level }: LibraryArticle,
  { voices }: Pick<Mouth, "voices">,
  chosen?: string,
): Speaker {
  const usual = [defaultPreferences.ttsVoice, voices[0]?.id];
  const isChoice = !usual.includes(chosen) && voices.some(({ id }) => id === chosen);
  const own = piece.kind === "story" ? "echo" : "nova";
  return { voice: isChoice ? chosen : own, speed: readingPace[level] };
}

export const toRead = ({ sentences }: LibraryArticle): SentenceToRead[] =>
  sentences.map(({ english, paragraph }) => ({ words: english.split(" "), paragraph }));

export const digest = (content: string | Uint8Array) => createHash("sha256").update(content).digest("hex").slice(0, 12);

/** Names a reading by what it says and how, so that a changed text is never heard as it was before. */
export function readingName(article: LibraryArticle, speaker: Speaker, reader = ""): string {
  const content = JSON.stringify([speaker, article.sentences.map(({ english }) => english)]);
  return `${article.id}-${digest(content + reader)}`;
}

/** All readings of the synthesiser here, by their names. */
export const readingsHere: ReadonlyMap<string, { article: LibraryArticle; speaker: Speaker }> = new Map(
  articles.flatMap((article) =>
    flite.voices.map(({ id }) => {
      const speaker = speakerOf(article, flite, id);
      return [readingName(article, speaker), { article, speaker }] as const;
    }),
  ),
);
