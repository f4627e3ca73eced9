import { Hono } from "hono";
import { boolean, type JsonRecord, oneOf, text } from "../../src/common/read-json";
import { PROFILE_DIMENSIONS } from "../../src/learning/learner-profile";
import type { BackendContext, LearnerEnv } from "../context";
import { ownBody } from "../free-chat/own-request";
import { localDay } from "../learner/today";
import { type Fact, saySame, shown } from "./fact";
import { keepOwnChange, listenNow, memoryOf } from "./learner-memory";
import { mendsOfHearing } from "./misheard";
import { preparationSettings } from "./preparation-settings";
import { mustBeAt, unknownChange } from "./revisions";
import { tellsAll } from "./same-subject";
import type { LearnerMemory } from "./stored-memory";
import { rewritten, textOf, textsOf } from "./texts";

type Profile = LearnerMemory["profile"];

/** What the coach knows of a learner, and how the learner changes it. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.get("chat2/profile", async (c) => {
    const account = c.get("learner");
    await listenNow(context, account);
    return c.json({ account, ...onPage(memoryOf(context, account).profile) });
  });

  routes.post("chat2/profile", async (c) => {
    const body = await ownBody(c);
    const account = c.get("learner");
    const mended = await mendsOfHearing(text()(body.previousValue) ?? "", text()(body.value) ?? "");
    const { profile } = memoryOf(context, account);
    mustBeAt(profile.revision, body);
    const time = new Date(context.clock.now()).toISOString();
    const change = ownChange(profile, body, { time, day: localDay(context, account) }, mended);
    const changed = { ...profile, ...change.now, revision: profile.revision + 1 };
    const now = keepOwnChange(context, account, { profile: changed }, change);
    return c.json({ account, ...onPage(now.profile) });
  });

  routes.get("chat2/interests", async (c) => {
    const account = c.get("learner");
    await listenNow(context, account);
    const { settings, list } = memoryOf(context, account).interests;
    return c.json({ account, settings, interests: [...list].reverse() });
  });

  routes.post("chat2/interests", async (c) => {
    const body = await ownBody(c);
    const account = c.get("learner");
    const { profile, interests } = memoryOf(context, account);
    const { settings, list, forgotten } = interests;
    if (body.action === "forget") {
      const id = text({ min: 1, max: 64 })(body.id) ?? "";
      const known = list.find((interest) => interest.id === id);
      const left = list.filter((interest) => interest !== known);
      const gone = known ? [{ about: "tastes", words: known.tag.value } as const] : [];
      const next = { settings, list: left, forgotten: known ? [...forgotten, id] : forgotten };
      keepOwnChange(context, account, { interests: next }, { gone, deletes: true });
      return c.json({ removed: known !== undefined });
    }
    const enabled = body.action === "set_enabled" ? boolean(body.enabled) : undefined;
    if (enabled === undefined) throw unknownChange();
    mustBeAt(settings.revision, body);
    const next = enabled === settings.enabled ? settings : { ...settings, enabled, revision: settings.revision + 1 };
    const gone = enabled ? tastesBefore(profile) : [];
    keepOwnChange(context, account, { interests: { ...interests, settings: next } }, { gone });
    return c.json({ account, settings: next });
  });

  // What was forgotten stays forgotten; only what is said from now on may be learnt again.
  routes.post("chat2/resume-interest-learning", async (c) => {
    await ownBody(c);
    const account = c.get("learner");
    const { profile, interests } = memoryOf(context, account);
    const gone = tastesBefore(profile);
    keepOwnChange(context, account, { interests: { ...interests, forgotten: [] } }, { gone });
    return c.json({ account, allowed: true });
  });

  return routes.route("/", preparationSettings(context));
}

/** No tastes are looked for in what was said until now, but what the learner has told of their life is still listened to. */
const tastesBefore = ({ enabled }: Profile) => (enabled ? [{ about: "tastes" } as const] : undefined);

/** A text says where its newest part comes from. */
function onPage({ revision, enabled, facts, paused }: Profile) {
  const time = ({ editedAt, source }: Fact) => editedAt ?? source.capturedAt;
  const texts = textsOf(facts).map((text) => {
    const { dimension, scope, source, editedAt } = text.reduce((one, other) => (time(other) < time(one) ? one : other));
    return { dimension, value: textOf(text), scope, source, editedAt };
  });
  return { revision, enabled, facts: texts, paused };
}

function ownChange(
  { facts, paused }: Profile,
  change: JsonRecord,
  today: { time: string; day: string },
  mended: (text: string) => string,
) {
  if (change.action === "set_enabled") {
    const enabled = boolean(change.enabled);
    if (enabled === undefined) throw unknownChange();
    // What they said before they wanted to be known isn't told, either.
    return { now: { enabled }, deletes: enabled };
  }
  const about = oneOf(PROFILE_DIMENSIONS)(change.dimension);
  if (!about) throw unknownChange();
  const others = paused.filter((name) => name !== about);
  switch (change.action) {
    case "forget": {
      const left = facts.filter(({ dimension }) => dimension !== about);
      const gone = facts.flatMap(({ dimension, words }) => (dimension === about ? [{ about, words }] : []));
      return { now: { facts: left, paused: [...others, about] }, gone: [{ about }, ...gone], deletes: true };
    }
    case "resume":
      return { now: { paused: others }, gone: [{ about }] };
    case "edit": {
      const value = text({ min: 1, max: 300, trim: true })(change.value);
      const ofKind = facts.filter(({ dimension }) => dimension === about);
      const before = textsOf(ofKind).find((text) => textOf(text) === change.previousValue);
      if (!value || !before) throw unknownChange();
      const after = rewritten(before, value, today);
      const missing = before.map(shown).filter((words) => !after.map(shown).includes(words));
      const isToldStill = (words: string) =>
        about === "name" || after.some((fact) => tellsAll(shown(fact), mended(words)));
      const isOther = (fact: Fact) => !before.includes(fact) && !after.some((one) => saySame(one, fact));
      return {
        now: { facts: facts.flatMap((fact) => (fact === before[0] ? after : isOther(fact) ? fact : [])) },
        gone: missing.map((words) => ({ about, words })),
        deletes: !missing.every(isToldStill),
      };
    }
    default:
      throw unknownChange();
  }
}
