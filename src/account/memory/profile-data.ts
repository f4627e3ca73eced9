/*
 * Reads a profile answer from the backend and decides whether it shows a requested change. Parsing
 * goes from the outer record to the single facts and then to the rules between facts, and throws
 * at the first thing that does not fit. The confirmation check works on a profile parsed this way
 * and compares it with the mutation.
 */
import {
  boolean,
  date,
  integer,
  listOf,
  oneOf,
  type Reader,
  record,
  recordOf,
  text,
  where,
} from "../../common/read-json";
import {
  MULTI_VALUE_PROFILE_DIMENSIONS,
  PROFILE_DIMENSIONS,
  type ProfileDimension,
  profileFactIdentity,
} from "../../learning/learner-profile";

/** What the learner has told of themselves, in their own words. */
export type ProfileFact = {
  dimension: ProfileDimension;
  value: string;
  scope: "durable" | "dated";
  source: { sessionId: string; requestId: string; capturedAt: string; quote: string };
  /** As it came: one that can't be read still tells that there was an edit. */
  editedAt?: string;
};

export type ProfileData = {
  account: string;
  /** Every stored change raises it. */
  revision: number;
  /** The coach learns more about the learner during chat. */
  enabled: boolean;
  facts: ProfileFact[];
  /** Categories in which nothing more is learnt. */
  paused: ProfileDimension[];
};

export type ProfileMutation =
  | { action: "set_enabled"; enabled: boolean }
  | { action: "edit"; dimension: ProfileDimension; value: string; previousValue?: string }
  /** Forgets the whole category, and pauses it. */
  | { action: "forget"; dimension: ProfileDimension }
  | { action: "resume"; dimension: ProfileDimension };

const dimension = oneOf(PROFILE_DIMENSIONS);
/**
 * "kept" lets fields that are not listed through, which is how an unreadable editedAt survives.
 */
const readFacts: Reader<ProfileFact[]> = listOf(
  recordOf("kept", {
    dimension,
    value: text({ min: 1, max: 300 }),
    scope: oneOf(["durable", "dated"]),
    source: recordOf("kept", {
      sessionId: text(),
      requestId: text(),
      capturedAt: date,
      quote: where(text({ max: 300 }), (quote) => quote !== ""),
    }),
  }),
);
/**
 * Facts are just counted here and read in a second step, so a bad fact gets an error of its own.
 */
const profile = recordOf("dropped", {
  account: text(),
  revision: integer({ min: 0 }),
  enabled: boolean,
  facts: listOf((value: unknown) => value, { max: 2000 }),
  paused: listOf(dimension),
});

export function parseProfileData(answer: unknown, account: string): ProfileData {
  if (!record(answer)) throw new Error("Missing profile");
  const data = profile(answer);
  if (data?.account !== account) throw new Error("Invalid profile");
  const facts = readFacts(data.facts);
  if (!facts) throw new Error("Invalid profile fact");
  // Identity is looser than equal text: "Rice" and " rice " are the same food, and the pair is
  // refused.
  const identities = new Set(facts.map(profileFactIdentity));
  if (identities.size < facts.length) throw new Error("Repeated profile fact");
  // Several cities may stand side by side, but two names may not, even if they differ.
  const single = facts.map((each) => each.dimension).filter((name) => !MULTI_VALUE_PROFILE_DIMENSIONS.includes(name));
  if (new Set(single).size < single.length) throw new Error("Repeated single-value profile dimension");
  return { ...data, facts };
}

/** The profile shows what the learner asked for. */
export function mutationConfirmed({ enabled, facts, paused }: ProfileData, mutation: ProfileMutation): boolean {
  // Without a value it asks whether the category has any fact at all.
  const holds = (value?: string) =>
    facts.some((each) => each.dimension === dimensionOf(mutation) && (value === undefined || each.value === value));
  switch (mutation.action) {
    case "set_enabled":
      return enabled === mutation.enabled;
    case "edit": {
      const value = mutation.value.trim();
      // Changing Oslo to Bergen needs Bergen present and Oslo gone. With no previous value, or the
      // same one, the presence of the new value is enough.
      const { previousValue = value } = mutation;
      return holds(value) && (previousValue === value || !holds(previousValue));
    }
    case "forget":
      // Both parts are needed: an emptied category that is not paused could fill again.
      return !holds() && paused.includes(mutation.dimension);
    case "resume":
      return !paused.includes(mutation.dimension);
  }
}

function dimensionOf(mutation: ProfileMutation): ProfileDimension | undefined {
  return "dimension" in mutation ? mutation.dimension : undefined;
}
