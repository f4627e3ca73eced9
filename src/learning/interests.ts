/*
 * Reads and checks what a learner says they like or dislike, both as the model reports it for a
 * turn and as it is stored with its source. Both forms share one set of stance readers, so a
 * stored interest can't have a tag that an update couldn't. A turn's raw list goes through
 * `distinctFreeChatInterestUpdates`, which leaves at most one update for a tag. The schema at the
 * end asks the model for the same shape, but the readers are stricter than it.
 */
import {
  boolean,
  canonicalTime,
  integer,
  listOf,
  matching,
  oneOf,
  optional,
  type Reader,
  recordOf,
  text,
} from "../common/read-json";
import { DAILY_ARTICLE_CATEGORIES, type DailyArticleCategory } from "./article-categories";
import { FREE_CHAT_PRACTICE_MODES, type FreeChatPracticeMode } from "./cards/practice-modes";
import { collapsedForm } from "./text-forms";
import { closedObject } from "./tool-schema";

type PracticeTag = Exclude<FreeChatPracticeMode, "any" | "mixed">;

/**
 * Must leave out the same two modes as `PracticeTag`, since the compiler takes the predicate's
 * word for it. Reader and schema both use this list, so a new practice mode becomes a valid tag in
 * both.
 */
const PRACTICE_TAGS = FREE_CHAT_PRACTICE_MODES.filter(
  (mode): mode is PracticeTag => mode !== "any" && mode !== "mixed",
);

/**
 * `kind` decides what `value` may be: free text for a subject, an entry of a fixed list for the
 * other two.
 */
export type FreeChatInterestTag =
  | { kind: "subject"; value: string }
  | { kind: "category"; value: DailyArticleCategory }
  | { kind: "practice"; value: PracticeTag };

/**
 * `scope` and `certainty` have one possible value each, so a passing wish or a guess has no valid
 * form here.
 */
type InterestStance = {
  tag: FreeChatInterestTag;
  polarity: "like" | "dislike";
  scope: "long_term";
  certainty: "explicit";
};

/** An interest that the learner stated outright in a turn. */
export type FreeChatInterestUpdate = InterestStance & { quote: string };

/** Where a stored interest was heard. */
export type FreeChatInterestSource = {
  sessionId: string;
  requestId: string;
  /** Orders the sources of one session. */
  position: number;
  capturedAt: string;
  quote: string;
  contentHash: string;
  ruleRevision: string;
};

export type FreeChatInterest = { version: 1; id: string } & InterestStance & { source: FreeChatInterestSource };

export type FreeChatInterestSettings = { enabled: boolean; revision: number; resumeAfter?: string };

/**
 * Returns the collapsed form, not the text as given, so that two spellings with one form yield
 * equal tags.
 */
const subject: Reader<string> = (value) => {
  const normal = typeof value === "string" ? collapsedForm(value) : "";
  // The pattern needs a letter and at least one more character, so the empty form of a non-string
  // fails too. The form "r&b" passes, while "3d art" fails on its first character and "x" is too
  // short.
  return normal.length <= 60 && /^[a-z][a-z0-9 '&-]+$/.test(normal) ? normal : undefined;
};

/**
 * Each reader accepts a different `kind`, so at most one can succeed and their order doesn't
 * matter.
 */
const TAG_READERS: readonly Reader<FreeChatInterestTag>[] = [
  recordOf("refused", { kind: oneOf(["subject"]), value: subject }),
  recordOf("refused", { kind: oneOf(["category"]), value: oneOf(DAILY_ARTICLE_CATEGORIES) }),
  recordOf("refused", { kind: oneOf(["practice"]), value: oneOf(PRACTICE_TAGS) }),
];

export function parseFreeChatInterestTag(value: unknown): FreeChatInterestTag | undefined {
  for (const read of TAG_READERS) {
    const tag = read(value);
    if (tag) return tag;
  }
  return undefined;
}

const stance = {
  tag: parseFreeChatInterestTag,
  polarity: oneOf(["like", "dislike"]),
  scope: oneOf(["long_term"]),
  certainty: oneOf(["explicit"]),
};

export const parseFreeChatInterestUpdate: Reader<FreeChatInterestUpdate> = recordOf("refused", {
  ...stance,
  quote: text({ min: 3, max: 200, trim: true }),
});

/**
 * The third group must start with a version from 1 to 8 and the fourth with 8, 9, a or b. Capitals
 * pass here, whereas the hexadecimal fields below take lower case only.
 */
const versionedUuid = matching(/^[0-9a-f]{8}-[0-9a-f]{4}-[1-8][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/i);

export const parseFreeChatInterestSource: Reader<FreeChatInterestSource> = recordOf("refused", {
  sessionId: versionedUuid,
  requestId: versionedUuid,
  position: integer({ min: 0 }),
  capturedAt: canonicalTime,
  quote: text({ min: 3, max: 200 }),
  contentHash: matching(/^[0-9a-f]{64}$/),
  ruleRevision: matching(/^[0-9a-f]{16}$/),
});

export const parseFreeChatInterest: Reader<FreeChatInterest> = recordOf("refused", {
  version: oneOf([1]),
  id: matching(/^[0-9a-f]{16}$/),
  ...stance,
  source: parseFreeChatInterestSource,
});

export const parseFreeChatInterestSettings: Reader<FreeChatInterestSettings> = recordOf("refused", {
  enabled: boolean,
  revision: integer({ min: 0 }),
  resumeAfter: optional(canonicalTime),
});

/**
 * The limit of three is also the schema's `maxItems`; change both together.
 */
const readUpdates = listOf(parseFreeChatInterestUpdate, { max: 3 });

/**
 * The first update of every tag. One malformed update refuses them all, and a turn that both likes and dislikes a thing
 * teaches nothing about it.
 */
export function distinctFreeChatInterestUpdates(value: unknown): FreeChatInterestUpdate[] {
  // A list that can't be read counts as empty, so callers get an array in every case.
  const updates = readUpdates(value) ?? [];
  // The kind is compared as well, because a subject may be spelt like a category and is still
  // another tag.
  const same = (a: FreeChatInterestUpdate, b: FreeChatInterestUpdate) =>
    a.tag.kind === b.tag.kind && a.tag.value === b.tag.value;
  return updates.filter((update, place) => {
    const first = updates.findIndex((other) => same(other, update)) === place;
    // Looks at the whole list and not just at what came before, so a later contradiction also
    // removes the first update. Like jazz, like jazz, dislike rain gives the first jazz and rain;
    // like tea, dislike tea gives nothing.
    return first && updates.every((other) => !same(other, update) || other.polarity === update.polarity);
  });
}

/** What the model fills with the interests heard in a turn. */
export const freeChatInterestParameters = {
  type: "array",
  maxItems: 3,
  items: closedObject(
    {
      tag: {
        anyOf: [
          closedObject(
            { kind: { type: "string", enum: ["subject"] }, value: { type: "string", minLength: 2, maxLength: 60 } },
            ["kind", "value"],
          ),
          closedObject(
            { kind: { type: "string", enum: ["category"] }, value: { type: "string", enum: DAILY_ARTICLE_CATEGORIES } },
            ["kind", "value"],
          ),
          closedObject(
            { kind: { type: "string", enum: ["practice"] }, value: { type: "string", enum: PRACTICE_TAGS } },
            ["kind", "value"],
          ),
        ],
      },
      polarity: { type: "string", enum: ["like", "dislike"] },
      scope: { type: "string", enum: ["long_term"] },
      certainty: { type: "string", enum: ["explicit"] },
      quote: { type: "string", minLength: 3, maxLength: 200 },
    },
    ["tag", "polarity", "scope", "certainty", "quote"],
  ),
} as const;
