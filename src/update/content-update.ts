import { SingleFlight } from "../common/single-flight";
import { contentUpdates } from "../platform/content-updates";
import { updateState } from "./update-store";

const downloads = new SingleFlight<boolean>();
let downloaded = false;

/** True when new content waits for a restart. One download at a time; a success holds for the rest of the run. */
export async function downloadUpdate(): Promise<boolean> {
  if (!contentUpdates.enabled) return false;
  if (downloaded) return true;
  return downloads.run(async () => {
    downloaded = (await contentUpdates.check()) && (await contentUpdates.fetch());
    updateState({ contentReady: downloaded });
    return downloaded;
  });
}

/** Restarts the app on the downloaded content. */
export function applyUpdate(): Promise<void> {
  return contentUpdates.reload();
}

/** Restarts on new content only if that is still allowed once it has been downloaded. */
export async function applyStartupUpdate(
  download: () => Promise<boolean>,
  apply: () => Promise<void>,
  mayApply: () => boolean,
): Promise<void> {
  if ((await download()) && mayApply()) await apply();
}
