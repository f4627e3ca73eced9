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

/** An answer that the same request would get again: it needn't be repeated. */
export function isRefusal(error: unknown): boolean {
  if (!(error instanceof ApiError)) return false;
  const { status } = error;
  return status >= 400 && status < 500 && ![401, 408, 409, 429].includes(status);
}
