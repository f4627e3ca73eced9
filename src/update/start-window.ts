import { appState, onAppState } from "../platform/app-state";
import { applyStartupUpdate, applyUpdate, downloadUpdate } from "./content-update";

const windowMs = 8000;

/**
 * Tries a content update while the start-up still hides a restart, and calls `release` once, when the attempt has
 * ended or taken too long. Leaving the foreground forbids the restart but not the download.
 */
export function openStartWindow(release: () => void): () => void {
  let open = true;
  let over = false;
  const stopFollowing = onAppState((state) => {
    if (state !== "active") open = false;
  });
  const close = () => {
    open = false;
    over = true;
    stopFollowing();
    clearTimeout(timer);
  };
  const end = () => {
    if (over) return;
    close();
    release();
  };
  const timer = setTimeout(end, windowMs);
  const mayApply = () => open && appState() === "active";
  applyStartupUpdate(downloadUpdate, applyUpdate, mayApply).then(end, end);
  return close;
}
