import type { LanguageProfile } from "../settings/language-profile";

type Answer = LanguageProfile | null | undefined;

type Steps = {
  /** Whether the learner is still the one to activate. */
  current(): boolean;
  cached(): Promise<Answer>;
  remote(): Promise<Answer>;
  save(profile: Answer): Promise<void>;
};

/**
 * Finds the learner's language profile, on the device or else at the backend. No failure stops it: a profile that
 * can't be had stays undefined. The whole result is undefined once the learner is no longer current.
 */
export async function hydrateLearningProfile(steps: Steps): Promise<{ profile: Answer } | undefined> {
  const { current, cached, remote, save } = steps;
  if (!current()) return undefined;
  let profile = await cached().catch(() => undefined);
  if (!current()) return undefined;
  if (profile === undefined) {
    profile = await remote().catch(() => undefined);
    if (!current()) return undefined;
    if (profile !== undefined) await save(profile).catch(() => {});
  }
  return current() ? { profile } : undefined;
}
