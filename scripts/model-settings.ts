import type { ModelServers } from "../backend/mind/model-mind";
import type { Server } from "../backend/mind/server";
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
  checkAddress("QUORVEL_AI_URL", url);
  checkAddress("QUORVEL_EARS_URL", earsUrl);
  // The key is for one server alone.
  const ears = earsUrl
    ? { url: earsUrl, model: hearer ?? "whisper-1" }
    : { url, key, model: hearer ?? "gpt-transcribe" };
  if (!key && !url) {
    if (live) throw new Error("QUORVEL_AI_KEY is missing: the key for QUORVEL_LIVE_MODEL.");
    if (model) throw new Error("QUORVEL_AI_KEY or QUORVEL_AI_URL is missing: where QUORVEL_AI_MODEL answers.");
    if (earsUrl) return { ears };
    if (hearer) throw new Error("QUORVEL_EARS_URL or QUORVEL_AI_KEY is missing: where QUORVEL_EARS_MODEL hears.");
    return undefined;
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
  const { QUORVEL_VOICE_URL: url, QUORVEL_VOICE_MODEL: model } = tidied({ ...settings });
  checkAddress("QUORVEL_VOICE_URL", url);
  if (url) return { url, model: model ?? "tts-1" };
  if (model)
    throw new Error("QUORVEL_VOICE_URL is missing: the address of the server where QUORVEL_VOICE_MODEL speaks.");
  return undefined;
}

function checkAddress(name: string, address: string | undefined): void {
  if (!address) return;
  if (!/^https?:\/\/[^/]/.test(address) || !URL.canParse(address))
    throw new Error(`${name} is no address of a server: one looks like http://localhost:8080/v1.`);
  // No request takes them, and the terminal would show them with each that fails.
  const { username, password } = new URL(address);
  if (username || password)
    throw new Error(`${name} can't have a name or password in it: leave out what stands before the “@”.`);
}
