import { withDeadline } from "../../src/common/deadline";
import { type Reach, reachOf } from "../mind/reach";
import { clientOf, type Server } from "../mind/server";
import type { BetterVoice, Manner, Sound } from "./mouth";
import { receivedSound } from "./received-sound";
import { hasWords, withoutEmphasis } from "./sayable";

/** The voices that most servers know. Whether one is a woman or a man, each server decides. */
const serverVoices = ["alloy", "ash", "coral", "echo", "fable", "nova", "onyx", "sage", "shimmer"];

const longestSilence = 10_000;

/** After streaming a text, the app asks for its sound once more, to keep it. For that, so many sentences are remembered. */
const mostRemembered = 20;

/** Speech by any server with the common interface. Whatever goes wrong is thrown. */
export class SpeechServer implements BetterVoice {
  readonly name: string;
  readonly voices = serverVoices.map((id) => ({
    id,
    label: id.charAt(0).toUpperCase() + id.slice(1),
    recommended: false,
  }));
  readonly reach: Reach;
  readonly reader: string;
  readonly #client: ReturnType<typeof clientOf>;
  readonly #remembered = new Map<string, Sound[]>();

  constructor(server: Server) {
    this.#client = clientOf(server);
    this.name = server.model;
    this.reach = reachOf([server]);
    this.reader = `${server.model} ${server.url}`;
  }

  async *say(sentence: string, manner: Manner = {}): AsyncGenerator<Sound, void> {
    const name = JSON.stringify([sentence, manner.voice, manner.speed]);
    const known = this.#remembered.get(name);
    if (known) return yield* known;
    const parts: Sound[] = [];
    for await (const part of this.#ask(sentence, manner)) {
      parts.push(part);
      yield part;
    }
    this.#remembered.set(name, parts);
    const [oldest = ""] = this.#remembered.keys();
    if (this.#remembered.size > mostRemembered) this.#remembered.delete(oldest);
  }

  async *#ask(sentence: string, { voice = "", speed, signal: caller }: Manner): AsyncGenerator<Sound, void> {
    const input = withoutEmphasis(sentence);
    if (!hasWords(input)) return;
    const over = new AbortController();
    const signal = caller ? AbortSignal.any([caller, over.signal]) : over.signal;
    const asked = {
      model: this.name,
      input,
      voice: serverVoices.includes(voice) ? voice : (serverVoices[0] ?? ""),
      speed,
      response_format: "pcm",
    } as const;
    try {
      const { body } = await withDeadline(
        longestSilence,
        () => this.#client.audio.speech.create(asked, { signal }),
        signal,
      );
      if (body) yield* receivedSound(inTime(body, signal));
    } finally {
      over.abort();
    }
  }
}

async function* inTime(body: ReadableStream<Uint8Array>, signal: AbortSignal): AsyncGenerator<Uint8Array, void> {
  const reader = body.getReader();
  for (;;) {
    const { done, value } = await withDeadline(longestSilence, () => reader.read(), signal);
    if (done) return;
    yield value;
  }
}
