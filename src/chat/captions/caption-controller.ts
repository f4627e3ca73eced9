import { apiForAccount } from "../../api/client";
import { currentAccountId } from "../../api/learner";
import { Store } from "../../common/store";
import { keyValueStore } from "../../platform/key-value-store";
import { type CaptionLine, captionRowNeedsTranslation, joinedSource } from "./caption-parts";
import { type CaptionIdentity, progressiveCaptionCacheKey, writeProgressiveCaptionCache } from "./device-captions";
import { captionKept } from "./kept-captions";
import { type ProgressiveCaptionState, ProgressiveCaptions } from "./progressive-captions";

type CaptionState = ProgressiveCaptionState & {
  /** The translation that the device has kept, or null; undefined until the device has been read. */
  stored?: string | null;
};

/** Translates one message while it is said, and keeps the finished translation on the device. */
export class CaptionController {
  readonly state = new Store<CaptionState>({ lines: [], loading: false, error: false });
  readonly #identity: CaptionIdentity;
  #translator: ProgressiveCaptions | undefined;
  #keptSource: string | undefined;

  constructor(identity: CaptionIdentity) {
    this.#identity = identity;
  }

  /** Returns the function that ends it. */
  readonly open = (): (() => void) => {
    const translator = new ProgressiveCaptions(
      (part) => this.#translate(part),
      (progress) => this.state.patch(progress),
    );
    this.#translator = translator;
    this.#readDevice().then((stored) => {
      if (this.#translator === translator) this.state.patch({ stored });
    });
    return () => {
      translator.close();
      this.#translator = undefined;
    };
  };

  /** Takes the message as it is now; it is translated while `active`. */
  follow(source: string, finished: boolean, active: boolean): void {
    this.#translator?.update(source, finished, active);
  }

  /** Keeps a translation that covers the whole message, once. */
  keep(source: string, lines: readonly CaptionLine[]): void {
    if (lines.length === 0 || joinedSource(lines) !== source || this.#keptSource === source) return;
    this.#keptSource = source;
    const { accountId, nativeLanguage } = this.#identity;
    const mayWrite = () => this.#translator !== undefined && currentAccountId() === accountId;
    const caption = { source, nativeLanguage, lines: [...lines] };
    const write = async () => {
      if (await writeProgressiveCaptionCache(this.#identity, caption, mayWrite, keyValueStore)) await captionKept();
    };
    // If the device can't keep the translation, the message is just translated again another time.
    write().catch(() => {});
  }

  async #translate(part: string): Promise<string> {
    const { accountId, nativeLanguage } = this.#identity;
    if (nativeLanguage === "en" || !captionRowNeedsTranslation(part, nativeLanguage)) return part;
    const answer = await apiForAccount(accountId, "translate", { text: part, caption: true, nativeLanguage });
    if (answer.nativeLanguage !== nativeLanguage) throw new Error("The translation is in another language");
    return answer.translation as string;
  }

  async #readDevice(): Promise<string | null> {
    return keyValueStore.get(progressiveCaptionCacheKey(this.#identity)).catch(() => null);
  }
}
