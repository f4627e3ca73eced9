import type { PromptUnitRecord } from "../../src/prompt-policy/records";
import {
  ACTIVATION_KIND,
  type ReviewedUnitActivation,
  type ReviewedUnitOverrides,
  type ReviewedUnitSource,
} from "../../src/prompt-policy/reviewed-activation";
import { REVIEWED_UNIT_SCOPE } from "../../src/prompt-policy/reviewed-scope";
import { digestOf } from "./build-tables";

const pin = (unitId: string, record: PromptUnitRecord): ReviewedUnitSource => ({
  unitId,
  status: "approved",
  version: record.version ?? 0,
  contentHash: record.contentHash ?? "",
  sourceRevision: record.sourceRevision ?? "",
  sourceSequence: record.sourceSequence ?? 0,
  wireHash: record.sha256,
  dependencyHash: record.dependencyHash,
});

function checkRise(source: ReviewedUnitSource, approved: ReviewedUnitSource | undefined) {
  const changed = approved && JSON.stringify(approved) !== JSON.stringify(source);
  if (changed && (source.version <= approved.version || source.sourceSequence <= approved.sourceSequence)) {
    throw new Error(`${source.unitId} has changed since its approval: raise its version and sourceSequence`);
  }
}

/** The manifest that approves every reviewed record as it is. A changed record must have risen in version. */
export function approve(reviewed: ReviewedUnitOverrides, previous: ReviewedUnitActivation): ReviewedUnitActivation {
  const sources = Object.entries(reviewed.records).map(([unitId, record]) => pin(unitId, record));
  for (const source of sources) {
    const approved = previous.sources.find(({ unitId }) => unitId === source.unitId);
    checkRise(source, approved);
  }
  const manifest = {
    schema: 1,
    enabled: true,
    kind: ACTIVATION_KIND,
    authorization:
      "Approved with `npm run prompts:approve`: each reviewed text is served only in the version and wording pinned here.",
    scopeHash: digestOf(REVIEWED_UNIT_SCOPE),
    artifactHash: digestOf(reviewed),
    sourceSnapshotHash: digestOf(sources),
    sources,
  };
  return { ...manifest, activationHash: digestOf(manifest) };
}
