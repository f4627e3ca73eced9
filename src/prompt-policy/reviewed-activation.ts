// Reviewed units are served all together or not at all: every record must equal its pin in the frozen manifest.
import { isDigest, isWholeNumber, ownRecord, type PromptUnitRecords } from "./records";
import { REVIEWED_UNIT_SCOPE } from "./reviewed-scope";

export interface ReviewedUnitOverrides {
  schema: number;
  enabled: boolean;
  records: PromptUnitRecords;
}

export interface ReviewedUnitSource {
  unitId: string;
  status: string;
  version: number;
  contentHash: string;
  sourceRevision: string;
  sourceSequence: number;
  wireHash: string;
  dependencyHash: string;
}

export interface ReviewedUnitActivation {
  schema: number;
  enabled: boolean;
  kind: string;
  authorization: string;
  scopeHash: string;
  artifactHash: string;
  sourceSnapshotHash: string;
  sources: readonly ReviewedUnitSource[];
  activationHash: string;
}

export const ACTIVATION_KIND = "reviewed_unit_production_freeze/v1";

const scopeIds = new Set(REVIEWED_UNIT_SCOPE.ids);

export const isReviewedId = (unitId: string) => scopeIds.has(unitId);

function hasValidForm(activation: ReviewedUnitActivation): boolean {
  return (
    activation.schema === 1 &&
    activation.kind === ACTIVATION_KIND &&
    typeof activation.authorization === "string" &&
    activation.authorization.trim() !== "" &&
    isDigest(activation.scopeHash) &&
    isDigest(activation.artifactHash) &&
    isDigest(activation.sourceSnapshotHash) &&
    isDigest(activation.activationHash)
  );
}

function isApproved(source: ReviewedUnitSource): boolean {
  return (
    isReviewedId(source.unitId) &&
    source.status === "approved" &&
    isWholeNumber(source.version, 1) &&
    isWholeNumber(source.sourceSequence, 1) &&
    isDigest(source.contentHash) &&
    isDigest(source.sourceRevision) &&
    isDigest(source.wireHash) &&
    isDigest(source.dependencyHash)
  );
}

function matchesRecord(source: ReviewedUnitSource, records: PromptUnitRecords): boolean {
  const record = ownRecord(records, source.unitId);
  return (
    record !== undefined &&
    record.version === source.version &&
    record.contentHash === source.contentHash &&
    record.sourceRevision === source.sourceRevision &&
    record.sourceSequence === source.sourceSequence &&
    record.sha256 === source.wireHash &&
    record.dependencyHash === source.dependencyHash
  );
}

/** The reviewed records when the manifest approves every one of them, nothing when it is disabled; else throws. */
export function productionReviewedRecords(
  overrides: ReviewedUnitOverrides,
  activation: ReviewedUnitActivation,
): PromptUnitRecords | undefined {
  if (!activation.enabled) return undefined;
  if (!hasValidForm(activation)) throw new Error("Invalid frozen reviewed-unit production activation");
  if (
    overrides.schema !== 1 ||
    overrides.enabled !== true ||
    Object.keys(overrides.records).length !== scopeIds.size ||
    activation.sources.length !== scopeIds.size
  ) {
    throw new Error("Incomplete frozen reviewed-unit production scope");
  }
  const seen = new Set<string>();
  for (const source of activation.sources) {
    if (seen.has(source.unitId) || !isApproved(source)) {
      throw new Error("Invalid frozen reviewed-unit source identity");
    }
    seen.add(source.unitId);
    if (!matchesRecord(source, overrides.records)) {
      throw new Error(`Frozen reviewed-unit production identity differs: ${source.unitId}`);
    }
  }
  return overrides.records;
}
