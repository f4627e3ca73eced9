import type { ContentUpdates } from "./content-updates-type";

const none = async () => false;

/** The browser loads the newest content with the page. */
export const contentUpdates: ContentUpdates = {
  enabled: false,
  embeddedLaunch: true,
  emergencyLaunch: false,
  createdAt: null,
  updateId: null,
  channel: null,
  runtimeVersion: null,
  check: none,
  fetch: none,
  reload: async () => location.reload(),
};
