// Safari lets a sound begin only within seconds of a press, or from a player that was made ready at one. So each press
// makes some ready for what is to be heard later, and whoever has taken one gives it back.

const ready: HTMLAudioElement[] = [];
const enough = 4;

onPress(() => {
  while (ready.length < enough) ready.push(new Audio());
  for (const player of ready) player.load();
});

export const takePlayer = (): HTMLAudioElement => ready.shift() ?? new Audio();

/** Makes it silent, and as new for the next. Its handlers are gone by then, and nobody touches it any more. */
export function giveBackPlayer(player: HTMLAudioElement): void {
  player.pause();
  player.srcObject = null;
  player.removeAttribute("src");
  player.defaultPlaybackRate = 1;
  player.load();
  // A place that was asked for before anything had loaded would count for the next sound.
  player.currentTime = 0;
  player.volume = 1;
  player.muted = false;
  ready.push(player);
}

/** Calls at whatever lets sound begin, in one browser or another; often several times for one press. */
export function onPress(listener: () => void, signal?: AbortSignal): void {
  // Rules are tested without a page.
  for (const press of ["mousedown", "touchend", "click", "keydown"])
    globalThis.document?.addEventListener(press, listener, { capture: true, signal });
}
