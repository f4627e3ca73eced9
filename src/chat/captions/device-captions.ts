import { parseJson } from "../../common/read-json";
import type { keyValueStore } from "../../platform/key-value-store";
import { type FreeChatCaption, matchingFreeChatCaption } from "./caption";

/** Whose translation it is. */
export type CaptionIdentity = { accountId: string; sessionId: string; messageId: string; nativeLanguage: string };

const longestText = 65_536;
const longestMessage = 16_000;
const mostLines = 100;

/** They all begin so. */
export const CAPTION_KEYS = "quorvel.progressive-captions.v1:";

export function progressiveCaptionCacheKey(identity: CaptionIdentity): string {
  const { sessionId, messageId, nativeLanguage, accountId } = identity;
  const place = [sessionId, messageId, nativeLanguage].map(encodeURIComponent).join(":");
  // The account stands as it is and last: its keys are found by that when it is deleted.
  return `${CAPTION_KEYS}${place}:${accountId}`;
}

/** The stored caption, if it still stands for the message. */
export function parseProgressiveCaptionCache(
  text: string | null | undefined,
  source: string,
  nativeLanguage: string,
): FreeChatCaption | undefined {
  if (!text || text.length > longestText || source.length > longestMessage) return undefined;
  const caption = parseJson(text);
  const matches = matchingFreeChatCaption(caption, source, nativeLanguage) && caption.lines.length <= mostLines;
  return matches ? caption : undefined;
}

/** Keeps a finished caption on the device; false when it can't be kept, or isn't to be any more. */
export async function writeProgressiveCaptionCache(
  identity: CaptionIdentity,
  { source, nativeLanguage, lines }: FreeChatCaption,
  mayWrite: () => boolean,
  store: Pick<typeof keyValueStore, "set">,
): Promise<boolean> {
  const text = JSON.stringify({
    source,
    nativeLanguage,
    lines: lines.map(({ source, translation }) => ({ source, translation })),
    keptAt: Date.now(),
  });
  if (!mayWrite() || !parseProgressiveCaptionCache(text, source, identity.nativeLanguage)) return false;
  await store.set(progressiveCaptionCacheKey(identity), text);
  return true;
}
