/*
 * Defines which kinds of facts about a learner may be known and reads what the model proposes
 * about them in a turn: a question to ask, the reply to an earlier one, and new facts. The keys of
 * the label table are the single source of the dimensions; the type, the readers and the model's
 * schema derive from them. A proposal is accepted only through `parseProfileProposal`, which
 * checks rules that the schema doesn't express.
 */
import { listOf, oneOf, orNull, type Reader, recordOf, text, where } from "../common/read-json";
import { collapsedForm } from "./text-forms";
import { closedObject } from "./tool-schema";

/** What the coach may know about the learner, with the Chinese and the English label of each. */
export const PROFILE_LABELS = {
  name: ["称呼", "Name"],
  native_language: ["母语", "Native language"],
  learning_goal: ["学习目的", "English goals"],
  english_use: ["英语使用场景", "English in real life"],
  practice: ["练习偏好", "Practice preferences"],
  difficulty: ["表达困难", "Learning difficulties"],
  work_study: ["工作与学习", "Work and study"],
  routine: ["日常生活", "Daily life"],
  city: ["所在城市", "City"],
  hometown: ["家乡", "Hometown"],
  interest: ["兴趣", "Interests"],
  food: ["饮食", "Food"],
  pet: ["宠物", "Pets"],
  travel: ["旅行", "Travel"],
  family: ["身边的人", "Family"],
  friends: ["朋友", "Friends"],
  education: ["学习经历", "Education"],
  experience: ["难忘经历", "Experiences"],
  achievement: ["骄傲的事", "Achievements"],
  childhood: ["童年", "Childhood"],
  plan: ["近况与计划", "Plans and recent events"],
} as const;

export type ProfileDimension = keyof typeof PROFILE_LABELS;

/**
 * `Object.keys` is typed as plain strings, hence the cast. The order is that of the table, as none
 * of its keys is a number.
 */
export const PROFILE_DIMENSIONS = Object.keys(PROFILE_LABELS) as ProfileDimension[];

/** These may hold several facts; every other dimension holds one. */
export const MULTI_VALUE_PROFILE_DIMENSIONS: readonly ProfileDimension[] = [
  "interest",
  "food",
  "pet",
  "family",
  "friends",
  "travel",
  "education",
  "experience",
  "achievement",
  "childhood",
  "city",
];

export function profileDimension(value: unknown): value is ProfileDimension {
  // The cast only satisfies the compiler: `includes` compares strictly, so a value that isn't a
  // string gives false. Inherited names such as "constructor" are refused too, which an `in` test
  // on the table would let through.
  return PROFILE_DIMENSIONS.includes(value as ProfileDimension);
}

export function profileLabel(dimension: ProfileDimension, locale: string): string {
  const [chinese, english] = PROFILE_LABELS[dimension];
  // Only the exact locale "zh" gets the Chinese label; "zh-CN" would get the English one.
  return locale === "zh" ? chinese : english;
}

export type ProfileQuestion = { dimension: ProfileDimension; text: string };

const RESPONSE_STATUSES = ["answered", "skip_session", "declined", "clarification"] as const;

/** The learner's reply to the previous profile question. */
export type ProfileResponse = {
  dimension: ProfileDimension;
  status: (typeof RESPONSE_STATUSES)[number];
  quote: string;
};

/**
 * `quote` is kept beside `value`, so the two may differ in wording.
 */
export type ProposedFact = { dimension: ProfileDimension; value: string; scope: "durable" | "dated"; quote: string };

/** What one turn asks and learns about the learner. */
export type ProfileProposal = {
  /**
   * Null when the turn has nothing to ask; `response` works the same way, while `facts` is then an
   * empty list.
   */
  question: ProfileQuestion | null;
  response: ProfileResponse | null;
  facts: ProposedFact[];
};

/** A turn that proposes nothing. Take a copy. */
export const EMPTY_PROFILE: ProfileProposal = { question: null, response: null, facts: [] };

const dimension = oneOf(PROFILE_DIMENSIONS);
/**
 * Text with spaces at either end is refused, not tidied, so whatever passes can be used as it
 * stands.
 */
const trimmed = where(text({ min: 1, max: 300 }), (value) => value === value.trim());

const facts: Reader<ProposedFact[]> = listOf(
  recordOf("kept", { dimension, value: trimmed, scope: oneOf(["durable", "dated"]), quote: trimmed }),
  { max: 3 },
);

/**
 * Facts of one turn must differ in dimension. Two facts about food make a set of size 1 against a
 * length of 2, and the list fails. This holds even for dimensions that may have several facts;
 * those have to come from separate turns.
 */
export const parseProfileProposal: Reader<ProfileProposal> = recordOf("dropped", {
  question: orNull(recordOf("kept", { dimension, text: trimmed })),
  response: orNull(recordOf("kept", { dimension, status: oneOf(RESPONSE_STATUSES), quote: trimmed })),
  facts: where(facts, (list) => new Set(list.map((fact) => fact.dimension)).size === list.length),
});

/** Two facts with one identity are the same fact, however they are written. */
export function profileFactIdentity(fact: { dimension: string; value: string }): string {
  // NFKC runs first, so full-width letters become ordinary ones before the text is collapsed. The
  // dimension in front keeps the same place apart as `city` and as `hometown`. Scope and quote
  // play no part, so a dated and a durable fact can share an identity.
  return `${fact.dimension}:${collapsedForm(fact.value.normalize("NFKC"))}`;
}

const dimensionSchema = { type: "string", enum: PROFILE_DIMENSIONS } as const;
/**
 * Has the bounds of `trimmed`, 1 to 300, and they should change together. The ban on outer spaces
 * isn't stated here, so the model can fill the schema correctly and still be refused by the
 * reader.
 */
const saying = { type: "string", minLength: 1, maxLength: 300 } as const;

/** What the model fills with a turn's proposal. */
export const freeChatProfileParameters = closedObject(
  {
    question: {
      anyOf: [{ type: "null" }, closedObject({ dimension: dimensionSchema, text: saying }, ["dimension", "text"])],
    },
    response: {
      anyOf: [
        { type: "null" },
        closedObject(
          { dimension: dimensionSchema, status: { type: "string", enum: RESPONSE_STATUSES }, quote: saying },
          ["dimension", "status", "quote"],
        ),
      ],
    },
    facts: {
      type: "array",
      maxItems: 3,
      items: closedObject(
        {
          dimension: dimensionSchema,
          value: saying,
          scope: { type: "string", enum: ["durable", "dated"] },
          quote: saying,
        },
        ["dimension", "value", "scope", "quote"],
      ),
    },
  },
  ["question", "response", "facts"],
);
