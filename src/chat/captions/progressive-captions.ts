import { type CaptionLine, completedCaptionParts, joinedSource } from "./caption-parts";

export type ProgressiveCaptionState = { lines: CaptionLine[]; loading: boolean; error: boolean };

const longestPart = 4000;

/**
 * Translates a reply while it grows, one finished sentence after another. Once it has failed, because of the translation
 * or because the text was changed behind it, it stays so.
 */
export class ProgressiveCaptions {
  readonly #translate: (part: string) => Promise<string>;
  readonly #changed: (state: ProgressiveCaptionState) => void;
  #source = "";
  #finished = false;
  #active = false;
  #closed = false;
  #running = false;
  #failed = false;
  /** Rises when a translation in flight is no longer wanted. */
  #revision = 0;
  #lines: CaptionLine[] = [];

  constructor(translate: (part: string) => Promise<string>, changed: (state: ProgressiveCaptionState) => void) {
    this.#translate = translate;
    this.#changed = changed;
  }

  /** Takes the newest text, whether it is complete, and whether it may be translated now. */
  update(source: string, finished: boolean, active: boolean): void {
    if (!source.startsWith(joinedSource(this.#lines))) {
      this.#revision++;
      this.#lines = [];
      this.#failed = true;
    }
    this.#source = source;
    this.#finished = finished;
    this.#active = active;
    this.#publish();
    void this.#pump();
  }

  close(): void {
    this.#closed = true;
    this.#revision++;
  }

  #publish(): void {
    if (this.#closed) return;
    this.#changed({ lines: [...this.#lines], loading: this.#running, error: this.#failed });
  }

  async #pump(): Promise<void> {
    if (this.#closed || this.#running || this.#failed || !this.#active) return;
    this.#running = true;
    this.#publish();
    const revision = this.#revision;
    const wanted = () => !this.#closed && this.#revision === revision;
    try {
      for (let part = this.#nextPart(); part !== undefined && this.#active; part = this.#nextPart()) {
        const translation = await this.#translated(part);
        if (!wanted()) break;
        if (this.#nextPart() !== part) throw new Error("The text was changed");
        this.#lines.push({ source: part, translation });
        this.#publish();
      }
    } catch {
      if (wanted()) this.#failed = true;
    }
    this.#running = false;
    this.#publish();
  }

  #nextPart(): string | undefined {
    return completedCaptionParts(this.#source, this.#finished)[this.#lines.length];
  }

  async #translated(part: string): Promise<string> {
    if (part.length > longestPart) throw new Error("The sentence is too long");
    if (!part.trim()) return part;
    const translation: unknown = await this.#translate(part);
    if (typeof translation !== "string" || !translation.trim()) throw new Error("There is no translation");
    return translation;
  }
}
