/*
 * Gives the web build no updates object; callers must handle undefined.
 */
import type { WebsiteUpdates } from "./website-updates-type";

export const websiteUpdates: WebsiteUpdates | undefined = undefined;
