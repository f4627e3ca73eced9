import { ApiError } from "../../src/api/api-error";
import { integer, type JsonRecord } from "../../src/common/read-json";

/** Refuses a change that was made on an older state than the present one. */
export function mustBeAt(revision: number, { expectedRevision }: JsonRecord): void {
  if (integer()(expectedRevision) !== revision) throw new ApiError("This changed elsewhere. Please reload.", 409);
}

export function unknownChange(): ApiError {
  return new ApiError("This change can't be made.", 400);
}
