import { API_URL } from "../api/backend-address";

/** The address of a media path from the backend, or nothing when it must not be loaded. */
export function mediaUrl(value: string | null | undefined): string | undefined {
  if (!value || !URL.canParse(value, API_URL)) return undefined;
  const address = new URL(value, API_URL);
  const allowed =
    address.protocol === "https:" || (address.protocol === "http:" && address.origin === new URL(API_URL).origin);
  return allowed ? address.href : undefined;
}
