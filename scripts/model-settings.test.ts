import { expect, test } from "vitest";
import { modelServers, voiceServer } from "./model-settings";
import { tidied } from "./settings";

const key = "sk-1";
const url = "http://localhost:11434/v1";
const model = "llama";

test("without a key or an address there is no model", () => {
  expect([modelServers({}), modelServers({ QUORVEL_AI_KEY: " " }), voiceServer({ QUORVEL_AI_KEY: key })]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test("the key goes to the one server that it is for", () => {
  const service = { thinker: { key, model: "gpt-6-luna" }, ears: { key, model: "gpt-transcribe" } };
  expect(modelServers({ QUORVEL_AI_KEY: key })).toEqual(service);
  const ears = "http://localhost:8080/v1";
  expect(modelServers({ QUORVEL_AI_KEY: key, QUORVEL_EARS_URL: ears })?.ears).toEqual({
    url: ears,
    model: "whisper-1",
  });
});

test("another server hears only where it is told to, with a language model or without", () => {
  expect(modelServers({ QUORVEL_EARS_URL: url })).toEqual({ ears: { url, model: "whisper-1" } });
  const own = { QUORVEL_AI_URL: url, QUORVEL_AI_MODEL: model };
  expect(modelServers(own)).toEqual({ thinker: { url, model } });
  expect(modelServers({ ...own, QUORVEL_EARS_MODEL: "whisper" })?.ears).toEqual({ url, model: "whisper" });
});

test("a server of one's own speaks with a language model or without, and gets no key", () => {
  const speaker = { QUORVEL_VOICE_URL: "http://localhost:8880/v1" };
  expect(voiceServer({ ...speaker, QUORVEL_AI_KEY: key })).toEqual({ url: speaker.QUORVEL_VOICE_URL, model: "tts-1" });
  expect(voiceServer({ ...speaker, QUORVEL_VOICE_MODEL: "kokoro" })?.model).toBe("kokoro");
});

test("blanks around a setting are none of it, so that the key is sent, and hidden, as it is; a blank one is none", () => {
  expect(
    modelServers({ QUORVEL_AI_KEY: `${key} `, QUORVEL_AI_URL: ` ${url}`, QUORVEL_AI_MODEL: `${model}\t` }),
  ).toEqual({
    thinker: { url, key, model },
  });
  const others = { PATH: "/bin ", PORTS: "" };
  expect(tidied({ PORT: " ", QUORVEL_PIPELINE: "text ", ...others })).toEqual({ QUORVEL_PIPELINE: "text", ...others });
});

test.each([
  [{ QUORVEL_AI_URL: url }, /QUORVEL_AI_MODEL is missing/],
  [{ QUORVEL_AI_URL: "localhost:11434/v1", QUORVEL_AI_MODEL: model }, /QUORVEL_AI_URL is no address/],
  [{ QUORVEL_EARS_URL: "http://my server:8080/v1" }, /QUORVEL_EARS_URL is no address/],
  [{ QUORVEL_EARS_URL: "http://ann:secret@localhost:8080/v1" }, /^(?!.*secret).*before the “@”/],
  [{ QUORVEL_LIVE_MODEL: "gpt-realtime" }, /QUORVEL_AI_KEY is missing/],
  [{ QUORVEL_AI_KEY: " ", QUORVEL_AI_MODEL: model }, /QUORVEL_AI_URL is missing.*QUORVEL_AI_MODEL/],
  [{ QUORVEL_AI_MODEL: model, QUORVEL_EARS_URL: url }, /QUORVEL_AI_URL is missing.*QUORVEL_AI_MODEL/],
  [{ QUORVEL_EARS_MODEL: "whisper" }, /QUORVEL_EARS_URL or.*missing.*QUORVEL_EARS_MODEL/],
  [{ QUORVEL_VOICE_MODEL: "kokoro", QUORVEL_AI_KEY: key }, /QUORVEL_VOICE_URL is missing.*QUORVEL_VOICE_MODEL/],
  [{ QUORVEL_VOICE_URL: "localhost:8880/v1" }, /QUORVEL_VOICE_URL is no address/],
])("%j: whoever set that reads what is wrong", (settings, told) => {
  expect(() => [modelServers(settings), voiceServer(settings)]).toThrow(told);
});
