export type Settings = Record<string, string | undefined>;

const own = /^(PORT$|(QUORVEL|EXPO_PUBLIC|NEXT_PUBLIC|FREE_CHAT)_)/i;

/**
 * Takes the blanks from around our settings: Windows' `set NAME=value && npm start` leaves one behind the value. An empty
 * one counts as none.
 */
export function tidied(settings: Settings): Settings {
  for (const [name, value = ""] of Object.entries(settings)) {
    if (!own.test(name)) continue;
    const filled = value.trim();
    if (filled) settings[name] = filled;
    else delete settings[name];
  }
  return settings;
}

/** The environment itself, so that the backend and the bundler find it tidy, too. */
export const settings = tidied(process.env);
