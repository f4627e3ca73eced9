/** Names this run of the app: each tab has its own, and every load begins another. */
export const appRun = crypto.randomUUID();

const lockOf = (run: string) => `quorvel-run-${run}`;

// The browser lets go of it with the page.
navigator.locks?.request(lockOf(appRun), () => new Promise(() => {})).catch(() => {});

export async function runGoesOn(run: string): Promise<boolean> {
  const { held = [] } = (await navigator.locks?.query()) ?? {};
  return run === appRun || held.some(({ name }) => name === lockOf(run));
}
