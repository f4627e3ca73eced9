import { pause } from "../../../src/common/pause";
import { parseJson } from "../../../src/common/read-json";
import { type FromPage, SOCKET_PATH, type ToPage } from "../wire";
import { followModel } from "./offer";
import { ownModel } from "./own-model";
import { PageWork } from "./page-work";
import { hasTranslator, translate } from "./translator";

/** Runs in the page beside the app, which knows nothing of it, and lends the backend what this browser has on board. */

/** So often a page looks whether the backend is back. */
const lookAgain = 2000;

let line: WebSocket | undefined;
const work = new PageWork({ tell, translate });

function tell(message: FromPage): void {
  if (line?.readyState === WebSocket.OPEN) line.send(JSON.stringify(message));
}

/** Some browsers never tell whether they have a model. */
const tellsWithin = 1000;

async function lend(): Promise<void> {
  const model = await Promise.race([ownModel(), pause(tellsWithin)]);
  tell({ type: "lends", writes: model?.state === "available" ? model.languages : [], translator: hasTranslator });
}

function connect(): void {
  line = new WebSocket(SOCKET_PATH);
  line.onopen = () => void lend();
  line.onmessage = ({ data }) => work.hear(parseJson(data) as ToPage);
  line.onclose = () => {
    work.stop();
    setTimeout(connect, lookAgain);
  };
}

connect();
void followModel(lend);
