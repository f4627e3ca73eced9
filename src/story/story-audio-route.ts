type StoryAudioSteps = {
  /** The coach is wanted beside the story. */
  voice: boolean;
  /** The caller still waits for the result. */
  current(): boolean;
  prepareVoice(): Promise<void>;
  stopVoice(): Promise<void>;
  prepareStoredAudio(): Promise<void>;
};

/**
 * Gets the phone ready to tell a story, with the coach if possible: a coach who doesn't come never keeps the story from
 * being heard. Nothing once it is no longer wanted.
 */
export async function prepareStoryAudio(steps: StoryAudioSteps): Promise<{ voice: boolean } | undefined> {
  const { voice, current, prepareVoice, stopVoice, prepareStoredAudio } = steps;
  if (!current()) return undefined;
  if (voice) {
    const ready = await prepareVoice().then(
      () => true,
      () => false,
    );
    if (!current()) return undefined;
    if (ready) return { voice: true };
  }
  await stopVoice();
  if (!current()) return undefined;
  await prepareStoredAudio();
  return current() ? { voice: false } : undefined;
}
