/**
 * Resumes voice once the current step of work has ended, unless it is cancelled first or the flag says that this entry
 * has resumed already. Setting the flag marks the entry.
 */
export function deferFreeChatVoiceResume(flag: { current: boolean }, resume: () => void): () => void {
  let cancelled = false;
  queueMicrotask(() => {
    if (cancelled || flag.current) return;
    flag.current = true;
    resume();
  });
  return () => {
    cancelled = true;
  };
}
