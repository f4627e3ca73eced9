import { ApiError } from "../../src/api/api-error";
import { type JsonRecord, matching, text } from "../../src/common/read-json";

/**
 * Accounts are kept under the address trimmed and in lower case. The terminal shows it, and would obey control
 * characters.
 */
export function readEmail({ email }: JsonRecord): string {
  const address = matching(/^[^\s@\p{C}]+@[^\s@\p{C}]+\.[^\s@\p{C}]+$/u)(text({ max: 254, trim: true })(email));
  if (!address) throw new ApiError("Please enter a valid email address.", 400);
  return address.toLowerCase();
}

export function readNewPassword({ password }: JsonRecord): string {
  const chosen = text({ max: 1000 })(password);
  if (!chosen || chosen.length < 8) throw new ApiError("Please choose a password of at least 8 characters.", 400);
  return chosen;
}
