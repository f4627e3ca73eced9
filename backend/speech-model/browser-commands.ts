import { scriptedMind } from "../mind/scripted-mind";
import { flite } from "../mouth/flite";
import { soundFile } from "../mouth/sound-file";
import { ModelConnection } from "./model-connection";
import { playedTalk } from "./script";
import { freeChatTools } from "./session-tools";

type SpokenTurn = { learner: string; coach: string };

/** Lets a test in a browser hold a live connection to the speech model, which plays these turns. Gives the SDP answer. */
export function answerVoiceOffer(offer: string, turns: SpokenTurn[]): Promise<string> {
  const { script, hear } = playedTalk(turns.map(({ learner, coach }) => ({ learner, coach: () => coach })));
  const session = { instructions: "Be kind.", tools: freeChatTools(), audio: { output: { speed: 1 } } };
  return new ModelConnection({
    script,
    session,
    mind: { ...scriptedMind, ears: { hear: () => hear(new AbortController().signal) } },
  }).answer(offer);
}

/** Lets a test in a browser play real speech: the text as a WAV file in base64. */
export async function speechOf(text: string): Promise<string> {
  return Buffer.from(soundFile(await flite.read(text))).toString("base64");
}
