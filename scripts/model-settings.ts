import type { Server } from "../backend/mind/language-model";
import type { ModelServers } from "../backend/mind/model-mind";
import { type Settings, tidied } from "./settings";

/** The models that the settings name, if there are any. Fails with what whoever set them reads. */
export function modelServers(settings: Settings): ModelServers | undefined {
  const {
    QUORVEL_AI_KEY: key,
    QUORVEL_AI_URL: url,
    QUORVEL_AI_MODEL: model,
    QUORVEL_EARS_MODEL: hearer,
    QUORVEL_EARS_URL: earsUrl,
    QUORVEL_LIVE_MODEL: live,
  } = tidied({ ...settings });
  for (const address of [url, earsUrl]) if (address) checkAddress(address);
  // The key is for one server alone.
  const ears = earsUrl
    ? { url: earsUrl, model: hearer ?? "whisper-1" }
    : { url, key, model: hearer ?? "gpt-transcribe" };
  if (!key && !url) {
    if (live) throw new Error("QUORVEL_AI_KEY is missing: the key for QUORVEL_LIVE_MODEL.");
    return earsUrl ? { ears } : undefined;
  }
  if (url && !model)
    throw new Error("QUORVEL_AI_MODEL is missing: the name of the model that answers at QUORVEL_AI_URL.");
  return {
    thinker: { url, key, model: model ?? "gpt-6-luna" },
    ears: !url || hearer || earsUrl ? ears : undefined,
    live: live ? { url, key, model: live, transcriber: (!earsUrl && hearer) || "gpt-transcribe" } : undefined,
  };
}

/** The server that speaks, if the settings name one. The key is none of its business. */
export function voiceServer(settings: Settings): Server | undefined {
  const { QUORVEL_VOICE_URL: url, QUORVEL_VOICE_MODEL: model = "tts-1" } = tidied({ ...settings });
  if (!url) return undefined;
  checkAddress(url);
  return { url, model };
}

function checkAddress(address: string): void {
  if (!/^https?:\/\/[^/]/.test(address))
    throw new Error(`“${address}” is no address of a server: it has to begin with http:// or https://.`);
}
