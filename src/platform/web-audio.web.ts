import { onPress } from "./audio-pool";
import { speechRate } from "./pcm-samples";

/** Like the players, one that was made at a press may sound at any time. Until then they rest. */
const resting: AudioContext[] = [];

// Chromium would stand still while its sound starts, unless it has been asked for its devices before.
let started = false;
void Promise.allSettled([navigator.mediaDevices?.enumerateDevices()]).then(() => {
  // Safari's lockdown mode may have none.
  started = "AudioContext" in globalThis;
});

onPress(() => {
  if (!started || resting.length > 0) return;
  const context = new AudioContext({ sampleRate: speechRate });
  // Safari may take a rest alone for no use of the press.
  void rest(context, run(context));
});

export async function openSoundOutput() {
  const context = resting.pop() ?? new AudioContext({ sampleRate: speechRate });
  const before = context.currentTime;
  const running = run(context);
  const loudspeaker = new GainNode(context);
  loudspeaker.connect(context.destination);
  const close = async () => {
    // What was still to come passes unheard, while the next sound plays.
    loudspeaker.gain.value = 0;
    // One that stood still may never run, such as when no press had made it.
    await (context.currentTime > before ? rest(context, running) : context.close());
  };
  return { context, loudspeaker, close };
}

const run = (context: AudioContext) => context.resume().catch(() => {});

/** Chromium's clock stands still for good if it is to rest before it has told that it runs. */
async function rest(context: AudioContext, running: Promise<void>): Promise<void> {
  resting.push(context);
  await running;
  if (resting.includes(context)) await context.suspend();
}
