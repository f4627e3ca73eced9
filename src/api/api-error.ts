import { ACCOUNT_CHANGED } from "../common/failed-delivery";

/** An answer of the backend that is not a success; its message is the text that the learner reads. */
export class ApiError extends Error {
  override readonly name = "ApiError";

  constructor(
    message: string,
    /** 401: signed out or expired; 409: the account changed, or the record changed elsewhere. */
    readonly status: number,
    readonly code?: string,
    readonly maxSeconds?: number,
  ) {
    super(message);
  }
}

/** Somebody else is signed in by now, or the same account anew: the app itself drops the answer. */
export const accountChanged = (message = "Account changed. Please retry from the current account."): ApiError =>
  new ApiError(message, 409, ACCOUNT_CHANGED);
