import { useEffect, useLayoutEffect, useMemo } from "react";
import { Store, useStore } from "../../common/store";
import { type FreeChatCaption, matchingFreeChatCaption } from "./caption";
import type { CaptionIdentity } from "./device-captions";

/** Asks the backend for the caption of one message. */
export type FetchCaption = (accountId: string, sessionId: string, messageId: string) => Promise<unknown>;

type Loaded = { caption?: FreeChatCaption; loading: boolean; error: boolean };

/** Fetches the caption of one text. */
export class CaptionLoader {
  readonly state = new Store<Loaded>({ loading: false, error: false });
  /** A caption is wanted and missing. */
  wanted = false;
  readonly #identity: CaptionIdentity;
  readonly #source: string;
  readonly #fetch: FetchCaption;

  constructor(identity: CaptionIdentity, source: string, fetch: FetchCaption) {
    this.#identity = identity;
    this.#source = source;
    this.#fetch = fetch;
  }

  readonly load = async (): Promise<void> => {
    if (!this.wanted || this.state.get().loading) return;
    this.state.set({ loading: true, error: false });
    const { accountId, sessionId, messageId, nativeLanguage } = this.#identity;
    const answer = await this.#fetch(accountId, sessionId, messageId).catch(() => undefined);
    const caption = matchingFreeChatCaption(answer, this.#source, nativeLanguage) ? answer : undefined;
    this.state.set(this.wanted ? { caption, loading: false, error: !caption } : { loading: false, error: false });
  };
}

export type CaptionInput = CaptionIdentity & {
  /** The message; another text has another caption. */
  source: string;
  enabled: boolean;
  /** Fetches without being asked, but never again after a failure. */
  auto: boolean;
  /** A caption from elsewhere; one that doesn't match the text is passed over. */
  cached?: FreeChatCaption;
};

/** The caption of a message, fetched by itself or with `load`. */
export function useFreeChatCaption(
  { accountId, sessionId, messageId, nativeLanguage, source, enabled, auto, cached }: CaptionInput,
  fetch: FetchCaption,
): Loaded & { load: () => Promise<void> } {
  // What is being fetched belongs to its text: a late answer for an earlier one is nobody's.
  const loader = useMemo(
    () => new CaptionLoader({ accountId, sessionId, messageId, nativeLanguage }, source, fetch),
    [accountId, sessionId, messageId, nativeLanguage, source, fetch],
  );
  const { caption: fetched, loading, error } = useStore(loader.state);
  const caption = fetched ?? (matchingFreeChatCaption(cached, source, nativeLanguage) ? cached : undefined);
  const missing = enabled && !caption;
  useLayoutEffect(() => {
    loader.wanted = missing;
    return () => {
      loader.wanted = false;
    };
  }, [loader, missing]);
  const due = missing && auto && !error;
  useEffect(() => {
    if (due) void loader.load();
  }, [loader, due]);
  return { caption, loading, error, load: loader.load };
}
