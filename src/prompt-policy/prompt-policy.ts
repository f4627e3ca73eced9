// Every text that the app sends to the model, by unit id. This folder imports nothing from other folders: many units
// are read while modules load, and one import cycle would stop the start.
import {
  freezeDeep,
  hasOnlyKeys,
  isDigest,
  isMap,
  ownRecord,
  type PromptUnitRecord,
  type PromptUnitRecords,
} from "./records";
import {
  isReviewedId,
  productionReviewedRecords,
  type ReviewedUnitActivation,
  type ReviewedUnitOverrides,
} from "./reviewed-activation";
import REVIEWED_UNIT_PRODUCTION_ACTIVATION from "./tables/activation.json";
import PROMPT_POLICY_CLIENT_UNITS from "./tables/client-units.json";
import REVIEWED_UNIT_OVERRIDES from "./tables/reviewed-units.json";
import {
  coercePromptPolicyTemplateValue,
  parsePromptPolicyTemplateRecord,
  renderPromptPolicyTemplate,
  renderReviewedUnit,
} from "./template";

const RECORD_KEYS = [
  "text",
  "sha256",
  "dependencyHash",
  "slots",
  "version",
  "contentHash",
  "sourceRevision",
  "sourceSequence",
  "valueOrder",
  "valueCount",
];

function checkRecord(unitId: string, record: unknown) {
  if (
    !isMap(record) ||
    typeof record.text !== "string" ||
    !isDigest(record.sha256) ||
    !isDigest(record.dependencyHash) ||
    !hasOnlyKeys(record, RECORD_KEYS)
  ) {
    throw new Error(`Invalid generated client policy record: ${unitId}`);
  }
  if ("slots" in record) parsePromptPolicyTemplateRecord({ text: record.text, slots: record.slots });
}

/**
 * The lookups over one set of tables. Throws when the reviewed records don't match their manifest. Both are frozen, with
 * all that they hold: what this one check finds stays true at every lookup.
 */
export function createPromptPolicy<UnitId extends string = string>(
  clientUnits: PromptUnitRecords,
  overrides: ReviewedUnitOverrides,
  activation: ReviewedUnitActivation,
) {
  freezeDeep([overrides, activation]);
  const approved = productionReviewedRecords(overrides, activation);
  const reviewed = approved ?? {};
  const records: PromptUnitRecords = { ...clientUnits, ...reviewed };

  function requireReviewedUnitRecord(unitId: string): PromptUnitRecord | undefined {
    const record = ownRecord(reviewed, unitId);
    if (!record && isReviewedId(unitId)) throw new Error(`Reviewed source unit is not currently approved: ${unitId}`);
    return record;
  }

  function find(unitId: string): PromptUnitRecord | undefined {
    requireReviewedUnitRecord(unitId);
    if (!Object.hasOwn(records, unitId)) return undefined;
    const record = records[unitId];
    checkRecord(unitId, record);
    return record;
  }

  function missing(unitId: string, fallback?: () => string): string {
    if (!fallback) throw new Error(`No approved client policy or legacy fallback: ${unitId}`);
    return fallback();
  }

  return {
    /** What the lookups read: every client unit, and the reviewed ones in the place of their namesakes. */
    records,
    /** The reviewed units that are served; none while their manifest is disabled. */
    reviewedUnitRecords: () => reviewed,
    /** Refuses a reviewed unit that isn't served; gives nothing for any other unit. */
    requireReviewedUnitRecord,

    /** The unit's text. A template comes back with its placeholders. */
    unit(unitId: UnitId, fallback?: () => string): string {
      return find(unitId)?.text ?? missing(unitId, fallback);
    },

    /** The unit's template with its values, one for each position in order; they are asked for only once it is found. */
    template(unitId: UnitId, values: () => readonly unknown[], fallback?: () => string): string {
      const record = find(unitId);
      if (!record) return missing(unitId, fallback);
      const { text, slots, valueOrder } = record;
      if (!slots) throw new Error(`Generated client template has no verified occurrence slots: ${unitId}`);
      return valueOrder ? renderReviewedUnit(record, values) : renderPromptPolicyTemplate({ text, slots }, values());
    },
  };
}

export type PromptUnitId = keyof typeof PROMPT_POLICY_CLIENT_UNITS | keyof typeof REVIEWED_UNIT_OVERRIDES.records;

const policy = createPromptPolicy<PromptUnitId>(
  PROMPT_POLICY_CLIENT_UNITS,
  REVIEWED_UNIT_OVERRIDES,
  REVIEWED_UNIT_PRODUCTION_ACTIVATION,
);

export { PROMPT_POLICY_CLIENT_UNITS, REVIEWED_UNIT_OVERRIDES, REVIEWED_UNIT_PRODUCTION_ACTIVATION };
export const activePromptPolicyClientRecords = policy.records;
export const { reviewedUnitRecords, requireReviewedUnitRecord } = policy;
export const promptPolicyUnit = policy.unit;
export const promptPolicyClientUnit = policy.unit;
export const promptPolicyTemplate = policy.template;
export const promptPolicyClientTemplate = policy.template;
export const coerce = coercePromptPolicyTemplateValue;
