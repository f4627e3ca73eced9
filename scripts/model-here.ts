import type { Server } from "../backend/mind/server";
import { filled, listOf, recordOf } from "../src/common/read-json";

/** Where Ollama, LM Studio and llama.cpp answer if nobody tells them otherwise. */
const usual = [11434, 1234, 8080].map((port) => `http://127.0.0.1:${port}/v1`);

/** These write nothing, or are asked through this computer and answer elsewhere. */
const others = /embed|minilm|paraphrase|rerank|whisper|\b(?:bge|e5|gte)\b|\bcloud$/i;

const offered = recordOf("dropped", { data: listOf(recordOf("dropped", { id: filled })) });

/** A language model that a server on this computer offers already. Nobody waits for it at the start. */
export async function modelHere(addresses = usual, patience = 300): Promise<Required<Omit<Server, "key">> | undefined> {
  const found = await Promise.all(
    addresses.map(async (url) => {
      const asked = fetch(`${url}/models`, { redirect: "error", signal: AbortSignal.timeout(patience) });
      const answer = await asked.then((response) => response.json()).catch(() => undefined);
      const model = offered(answer)?.data.find(({ id }) => !others.test(id))?.id;
      return model ? [{ url, model }] : [];
    }),
  );
  return found.flat()[0];
}

/** What starts the app with this model, in the shell that comes with the system. */
export function startWith({ url, model }: Server, system: string = process.platform): string {
  const settings = Object.entries({ QUORVEL_AI_URL: url, QUORVEL_AI_MODEL: model });
  const set = settings.map(([name, value = ""]) =>
    system === "win32"
      ? `$env:${name} = '${value.replaceAll("'", "''")}';`
      : `${name}='${value.replaceAll("'", "'\\''")}'`,
  );
  return [...set, "npm start"].join(" ");
}
