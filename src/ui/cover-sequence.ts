import { hideSplash } from "../platform/splash";

const minimumMs = 1500;
const longestMs = 10_000;

/** Decides when the start-up cover fades: once, when the app, the picture and the shortest time are all there. */
export class CoverSequence {
  #ready = false;
  #painted = false;
  #longEnough = false;
  #fading = false;
  readonly #fade: () => void;

  constructor(fade: () => void) {
    this.#fade = fade;
  }

  /** Gives back what stops the clocks. */
  start(): () => void {
    const shortest = setTimeout(() => {
      this.#longEnough = true;
      this.#test();
    }, minimumMs);
    const longest = setTimeout(() => this.#begin(), longestMs);
    return () => {
      clearTimeout(shortest);
      clearTimeout(longest);
    };
  }

  readonly ready = (): void => {
    this.#ready = true;
    this.#test();
  };

  /** A loaded picture is on the display two frames later; from then on it stands in for the native splash screen. */
  readonly pictureLoaded = (): void => {
    requestAnimationFrame(() =>
      requestAnimationFrame(() => {
        this.#painted = true;
        hideSplash();
        this.#test();
      }),
    );
  };

  #test(): void {
    if (this.#ready && this.#painted && this.#longEnough) this.#begin();
  }

  #begin(): void {
    if (this.#fading) return;
    this.#fading = true;
    hideSplash();
    this.#fade();
  }
}
