import type { JsonRecord } from "../../src/common/read-json";
import type { RealtimeEvent, RealtimeResponse, RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import type { Ears } from "../hearing/ears";
import type { LiveTalk } from "../mind/mind";
import { gateTool } from "../voice/topics/topic-tools";
import type { SpeechModel } from "./speech-model";
import { toldBy } from "./told-by.fixture";

const loud = new Int16Array(16_000).map((_, place) => 3000 * Math.sin(place / 10));

type Options = {
  ears: Ears;
  sound?: Int16Array;
  tool?: RealtimeTool;
  /** The fixed words in place of a reply that the model doesn't find. */
  instead?: string;
};

/** A live talk without sound and app: each turn is a take, a silent call and a reply. */
export function spokenLine(
  modelOf: (talk: LiveTalk) => SpeechModel,
  { ears, sound = loud, tool = gateTool, instead }: Options,
) {
  let takenBack = 0;
  const unsaid = () => {
    takenBack++;
    return instead;
  };
  const script = { turn: () => ({ coach: () => "" }), unsaid };
  const hear = (signal: AbortSignal) => ears.hear(sound, { signal });
  const model = modelOf({ script, session: { instructions: "Be kind." }, hear });

  const tell = (event: RealtimeEvent) => toldBy(model, event);
  const ask = (response: RealtimeResponse) => tell({ type: "response.create", response });

  /** What the model reports in a silent call. */
  async function call(): Promise<JsonRecord> {
    const choice = { type: "function", name: tool.name ?? "" } as const;
    const events = await ask({ output_modalities: ["text"], tools: [tool], tool_choice: choice });
    return JSON.parse(events.at(-2)?.response?.output?.[0]?.arguments ?? "");
  }
  return {
    takenBack: () => takenBack,
    tell,
    call,
    async turn(reply: RealtimeResponse = {}) {
      const hearing = tell({ type: "input_audio_buffer.commit" });
      const { latestLearnerText, recognition } = await call();
      const words = await ask({ tool_choice: "none", ...reply });
      return {
        transcription: (await hearing).at(-1),
        latestLearnerText,
        recognition,
        said: words.find(({ type }) => type.endsWith("transcript.done"))?.transcript,
      };
    },
  };
}
