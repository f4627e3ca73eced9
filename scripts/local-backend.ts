import { appendFileSync, existsSync } from "node:fs";
import { type Backend, type BackendOptions, createBackend } from "../backend/backend";
import { Browsers } from "../backend/browser-model/browsers";
import { lentMind } from "../backend/browser-model/lent-mind";
import { isInUse, isUnusable } from "../backend/database";
import { closedEyes } from "../backend/eyes/closed-eyes";
import type { Mind } from "../backend/mind/mind";
import { type ModelServers, modelMind } from "../backend/mind/model-mind";
import type { Server } from "../backend/mind/server";
import { BetterMouth } from "../backend/mouth/better-mouth";
import { computerMouth } from "../backend/mouth/computer-mouth";
import { SpeechServer } from "../backend/mouth/speech-server";
import { failureText } from "../src/common/failure-text";
import { pause } from "../src/common/pause";
import type { JsonRecord } from "../src/common/read-json";
import { modelHere, startWith } from "./model-here";
import { modelServers, voiceServer } from "./model-settings";
import { setAsideOldData } from "./old-data";
import { type Settings, settings } from "./settings";

const file = ".data/quorvel.sqlite";

/** The backend of `npm start` and `npm run dev`: both keep the same learners. */
export async function localBackend(app?: string): Promise<Backend> {
  if (existsSync(file)) orExplained(() => setAsideOldData(file));
  const reports = settings.QUORVEL_REPORTS;
  const pipeline = settings.QUORVEL_PIPELINE === "text" ? "text" : "realtime";
  const servers = chosen(modelServers);
  const known = servers && modelMind(servers, console.log);
  if (known) introduce(servers, known);
  // Where the settings name nobody who thinks, the browser may have a model.
  const browsers = servers?.thinker ? undefined : new Browsers(console.log);
  if (app && browsers) await tellWhoCanUnderstand();
  const mind = browsers ? lentMind(browsers, known) : known;
  const speaker = chosen(voiceServer);
  const mouth = speaker ? serverMouth(speaker) : await computerMouth(console.log);
  const options: BackendOptions = {
    database: file,
    app,
    administrators: ["admin@example.com"],
    sampleWeeks: true,
    pipeline,
    mind,
    browsers,
    mouth,
    eyes: closedEyes(),
    keepReport: (name, report) => {
      if (reports) for (const line of reportLines(name, report)) appendFileSync(reports, `${JSON.stringify(line)}\n`);
    },
    log: console.log,
  };
  return orExplained(() => createBackend(options));
}

/** Tells whoever starts the app why its file can't be used. */
function orExplained<Result>(use: () => Result): Result {
  try {
    return use();
  } catch (error) {
    if (!isUnusable(error)) throw error;
    console.error(
      isInUse(error)
        ? `Another program keeps ${file} to itself. Close it there, and start again.`
        : `The learners in ${file} can't be read or written (${failureText(error, "no reason given")}). Mend that, or move the file elsewhere to begin afresh.`,
    );
    process.exit(1);
  }
}

function chosen<Servers>(by: (settings: Settings) => Servers): Servers {
  try {
    return by(settings);
  } catch (error) {
    console.error(failureText(error, "The settings of the AI can't be read."));
    process.exit(1);
  }
}

const place = ({ url }: { url?: string }) => (url ? ` on ${new URL(url).host}` : "");

/** Says who answers, and lets them say a word. */
function introduce({ thinker, ears, live }: ModelServers, { greet }: Mind): void {
  const coach = thinker ? `is ${thinker.model}${place(thinker)}` : "follows a script";
  const hearer = ears ? `${ears.model}${place(ears)}` : "the app itself";
  const told = thinker ? "write and say" : "say";
  console.log(`The coach ${coach}, and ${hearer} hears learners. What they ${told} goes there.`);
  if (live)
    console.log(`In live conversations it is ${live.model}${place(live)}, and what learners say aloud goes there.`);
  greet?.().then(
    () => console.log(`${thinker?.model} answers.`),
    () => {},
  );
}

async function tellWhoCanUnderstand(): Promise<void> {
  console.log("In Chrome, the browser's own language model can bring the coach to life; README.md tells more.");
  const here = await modelHere();
  if (here)
    console.log(`So can ${here.model} on this computer, with a context length of 16384 or more:\n  ${startWith(here)}`);
}

function serverMouth(speaker: Server): BetterMouth {
  const mouth = new BetterMouth(new SpeechServer(speaker), console.log);
  console.log(`The coach's voice is ${speaker.model}${place(speaker)}, and what it says goes there.`);
  mouth.readAhead("Hello!").then(
    () => console.log(`${speaker.model} speaks.`),
    () => {},
  );
  return mouth;
}

/** Whoever stops the backend isn't kept waiting for long by a service that doesn't answer. */
const longestEnd = 3000;

/** Ends the calls and the speech that would go on without this process. */
export function voicesEnded({ voices, mouth }: Backend): Promise<unknown> {
  return Promise.race([Promise.all([voices.endAll(), mouth.end?.()]), pause(longestEnd)]);
}

/** A line for each event that went to the speech model or came from it, and one for any other report. */
function reportLines(name: string, { events, direction, connectionId, ...report }: JsonRecord): JsonRecord[] {
  const received = new Date().toISOString();
  if (!Array.isArray(events)) return [{ received, report: name, ...report }];
  return events.map((event) => ({ received, direction, ...event, connectionId }));
}

export const port = Number(settings.PORT ?? 4173);

export function explainPort(error: NodeJS.ErrnoException): never {
  // Windows refuses some ports to everybody.
  if (error.code !== "EADDRINUSE" && error.code !== "EACCES") throw error;
  console.error(`Port ${port} can't be used. Set PORT to another one, such as ${port + 10}; README.md tells how.`);
  process.exit(1);
}
