// Safari lets a sound begin only within seconds of a press, or from a player that was made ready at one. So each press
// makes some players ready for later sounds: `takePlayer` hands them out, and `giveBackPlayer` takes them back.

const ready: HTMLAudioElement[] = [];
const enough = 4;

onPress(() => {
  while (ready.length < enough) ready.push(new Audio());
  for (const player of ready) player.load();
});

export const takePlayer = (): HTMLAudioElement => ready.shift() ?? new Audio();

/** Makes a player silent and as good as new. Whoever had it has removed all handlers, and doesn't use it any more. */
export function giveBackPlayer(player: HTMLAudioElement): void {
  player.pause();
  player.srcObject = null;
  player.removeAttribute("src");
  player.defaultPlaybackRate = 1;
  player.load();
  // Else a place that was set before anything had loaded would count for the next sound.
  player.currentTime = 0;
  player.volume = 1;
  player.muted = false;
  ready.push(player);
}

/** Calls the listener at each event that lets sound begin in some browser, so often several times for one press. */
export function onPress(listener: () => void, signal?: AbortSignal): void {
  // Tests of rules load this file without a page.
  for (const press of ["mousedown", "touchend", "click", "keydown"])
    globalThis.document?.addEventListener(press, listener, { capture: true, signal });
}
