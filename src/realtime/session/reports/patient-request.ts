import { ApiError } from "../../../api/api-error";
import { retry } from "../../../common/retry";

/** Together as long as a broken line may take to come back. */
const PAUSES = [250, ...Array<number>(10).fill(500)];

/** Repeats a request for as long as a moment without network may last. What the backend refuses is tried `tries` times. */
export function patientRequest<Answer>(request: () => Promise<Answer>, { tries = 1 } = {}): Promise<Answer> {
  let refusals = 0;
  const retryable = (error: unknown) => !(error instanceof ApiError) || ++refusals < tries;
  return retry(request, { pauses: PAUSES, retryable });
}
