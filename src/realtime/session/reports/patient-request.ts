import { ApiError } from "../../../api/api-error";
import { type RetryOptions, retry } from "../../../common/retry";

/** As long as a broken line may take to come back: nobody is kept waiting for longer by a backend that doesn't answer. */
const MOMENT = { within: 6000, pauses: [250, ...Array<number>(11).fill(500)] } satisfies RetryOptions;

/**
 * Repeats a request for as long as a moment without network may last. What the backend refuses is tried `tries` times.
 * The request is told how many tries came before.
 */
export function patientRequest<Answer>(
  request: (earlier: number) => Promise<Answer>,
  { tries = 1 } = {},
): Promise<Answer> {
  let refusals = 0;
  const retryable = (error: unknown) => !(error instanceof ApiError) || ++refusals < tries;
  return retry(request, { ...MOMENT, retryable });
}
