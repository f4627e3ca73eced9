import { parseJson, record } from "../../common/read-json";
import type { keyValueStore } from "../../platform/key-value-store";

export type DictationMode = "order" | "gaps" | "sentence";

/** Where an answer belongs. */
export type DictationDraftScope = {
  accountId: string;
  articleId: string;
  level: string;
  mode: DictationMode;
  sentenceIndex: number;
};

export type WordMark = "correct" | "extra" | "wrong" | "missing";

export type DictationSubmission = {
  version: 1;
  rawText: string;
  expected: string;
  differences: { text: string; mark: WordMark }[];
  /** The answer in the pieces that the screen needs to show it again. */
  draftParts?: string[];
};

type DraftStore = Pick<typeof keyValueStore, "get" | "set" | "remove">;

const comparedWords = (text: string): string[] =>
  text
    .normalize("NFKC")
    .toLowerCase()
    .match(/[a-z0-9]+(?:'[a-z0-9]+)?/g) ?? [];

/** So many words too many are passed over on the way to an expected one. */
const lookAhead = 2;

/** An answer beside what was said, word by word; nothing for a blank one. */
export function dailyDictationSubmission(
  rawText: string,
  expected: string,
  draftParts?: readonly string[],
): DictationSubmission | undefined {
  if (!rawText.trim()) return undefined;
  const typed = comparedWords(rawText);
  const differences: DictationSubmission["differences"] = [];
  const add = (words: readonly string[], mark: WordMark) => {
    for (const text of words) differences.push({ text, mark });
  };
  let place = 0;
  for (const word of comparedWords(expected)) {
    const found = typed.indexOf(word, place);
    if (found >= 0 && found - place <= lookAhead) {
      add(typed.slice(place, found), "extra");
      add([word], "correct");
      place = found + 1;
    } else if (place < typed.length) add([typed[place++]!], "wrong");
    else add([word], "missing");
  }
  add(typed.slice(place), "extra");
  return { version: 1, rawText, expected, differences, ...(draftParts && { draftParts: [...draftParts] }) };
}

export function dailyDictationDraftKey(scope: DictationDraftScope): string {
  const { accountId, articleId, level, mode, sentenceIndex } = scope;
  if (!accountId || !articleId || !Number.isInteger(sentenceIndex) || sentenceIndex < 0)
    throw new Error("Owned draft scope required");
  return ["quorvel.dictation.local.v1", accountId, encodeURIComponent(articleId), level, mode, sentenceIndex].join(":");
}

/**
 * Tells whether the answer is kept on this device. One that was overtaken meanwhile leaves what was kept before it.
 * The upload begins before the caller hears, since the caller then moves on to another sentence.
 */
export async function saveDailyDictationSubmission(
  scope: DictationDraftScope,
  rawText: string,
  expected: string,
  store: DraftStore,
  isCurrent: () => boolean,
  draftParts?: readonly string[],
  upload?: (scope: DictationDraftScope, submission: DictationSubmission) => Promise<unknown>,
): Promise<boolean> {
  const submission = dailyDictationSubmission(rawText, expected, draftParts);
  if (!submission || !isCurrent()) return false;
  const key = dailyDictationDraftKey(scope);
  const written = JSON.stringify(submission);
  try {
    const before = await store.get(key);
    await store.set(key, written);
    const kept = (await store.get(key)) === written;
    if (isCurrent()) {
      if (kept) (async () => upload?.(scope, submission))().catch(() => {});
      return kept;
    }
    if (kept) await (before ? store.set(key, before) : store.remove(key));
  } catch {}
  return false;
}

/** The answer that was kept; whatever can't be read counts as none. */
export async function loadDailyDictationSubmission(
  scope: DictationDraftScope,
  store: DraftStore,
  isCurrent: () => boolean,
): Promise<DictationSubmission | undefined> {
  try {
    if (!isCurrent()) return undefined;
    const draft = record(parseJson(await store.get(dailyDictationDraftKey(scope))));
    const { version, rawText, expected, draftParts } = draft ?? {};
    if (!isCurrent() || version !== 1 || typeof rawText !== "string" || typeof expected !== "string") return undefined;
    const parts = Array.isArray(draftParts) && draftParts.every((part) => typeof part === "string");
    return dailyDictationSubmission(rawText, expected, parts ? draftParts : undefined);
  } catch {
    return undefined;
  }
}

/** A finished round takes along what has arrived, by its keys. The rest stands in the fields of the next one. */
export async function finishDictation(
  arrived: ReadonlyMap<string, DictationSubmission>,
  store: DraftStore,
): Promise<void> {
  for (const [key, submission] of arrived)
    if ((await store.get(key)) === JSON.stringify(submission)) await store.remove(key);
}
