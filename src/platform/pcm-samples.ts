/** Of all speech that comes as PCM, in samples a second. */
export const speechRate = 24_000;

/** Turns the bytes of 16-bit little-endian PCM, cut anywhere by the network, into pieces of a useful length. */
export class PcmSamples {
  #held: Uint8Array = new Uint8Array();
  readonly #shortest: number;

  /** No piece has fewer samples than `shortest`, except the last one. */
  constructor(shortest: number) {
    this.#shortest = shortest;
  }

  /** The samples from -1 to 1 that are due with these bytes; nothing while there are too few. */
  push(bytes: Uint8Array): Float32Array<ArrayBuffer> | undefined {
    const all = new Uint8Array(this.#held.length + bytes.length);
    all.set(this.#held);
    all.set(bytes, this.#held.length);
    this.#held = all;
    return all.length >= this.#shortest * 2 ? this.rest() : undefined;
  }

  /** What is held back. A last byte without its other half stays behind. */
  rest(): Float32Array<ArrayBuffer> | undefined {
    const count = this.#held.length >> 1;
    if (count === 0) return undefined;
    const view = new DataView(this.#held.buffer, this.#held.byteOffset);
    const samples = Float32Array.from({ length: count }, (_, index) => view.getInt16(index * 2, true) / 32_768);
    this.#held = this.#held.slice(count * 2);
    return samples;
  }
}
