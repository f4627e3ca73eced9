import { Hono } from "hono";
import { boolean, type JsonRecord, oneOf, text } from "../../src/common/read-json";
import { PROFILE_DIMENSIONS, profileFactIdentity } from "../../src/learning/learner-profile";
import type { BackendContext, LearnerEnv } from "../context";
import { ownBody } from "../free-chat/own-request";
import { localDay } from "../learner/today";
import { isPlan, keepOwnChange, type LearnerMemory, listenNow, memoryOf } from "./learner-memory";
import { writtenIn } from "./own-words";
import { ownPlans } from "./plans";
import { preparationSettings } from "./preparation-settings";
import { mustBeAt, unknownChange } from "./revisions";

type Profile = LearnerMemory["profile"];

/** What the coach knows of a learner, and how the learner changes it. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.get("chat2/profile", async (c) => {
    const account = c.get("learner");
    await listenNow(context, account);
    return c.json({ account, ...shown(memoryOf(context, account).profile) });
  });

  routes.post("chat2/profile", async (c) => {
    const body = await ownBody(c);
    const account = c.get("learner");
    const memory = memoryOf(context, account);
    mustBeAt(memory.profile.revision, body);
    const now = { time: new Date(context.clock.now()).toISOString(), day: localDay(context, account) };
    const changed = changedProfile(memory.profile, body, now);
    const profile = { ...changed, revision: memory.profile.revision + 1 };
    keepOwnChange(context, account, { ...memory, profile });
    return c.json({ account, ...shown(profile) });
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
    const memory = memoryOf(context, account);
    const { settings, list, forgotten } = memory.interests;
    if (body.action === "forget") {
      const id = text({ min: 1, max: 64 })(body.id) ?? "";
      const removed = list.some((interest) => interest.id === id);
      const interests = {
        settings,
        list: list.filter((interest) => interest.id !== id),
        forgotten: removed ? [...forgotten, id] : forgotten,
      };
      keepOwnChange(context, account, { ...memory, interests });
      return c.json({ removed });
    }
    const enabled = body.action === "set_enabled" ? boolean(body.enabled) : undefined;
    if (enabled === undefined) throw unknownChange();
    mustBeAt(settings.revision, body);
    const next = enabled === settings.enabled ? settings : { ...settings, enabled, revision: settings.revision + 1 };
    keepOwnChange(context, account, { ...memory, interests: { ...memory.interests, settings: next } });
    return c.json({ account, settings: next });
  });

  // What was forgotten stays forgotten; only what is said from now on may be learnt again.
  routes.post("chat2/resume-interest-learning", async (c) => {
    await ownBody(c);
    const account = c.get("learner");
    const memory = memoryOf(context, account);
    keepOwnChange(context, account, { ...memory, interests: { ...memory.interests, forgotten: [] } });
    return c.json({ account, allowed: true });
  });

  return routes.route("/", preparationSettings(context));
}

/** The learner sees their words without our notes on them. */
function shown({ facts, ...profile }: Profile): Profile {
  return { ...profile, facts: facts.map(({ own, written, ...fact }) => fact) };
}

function changedProfile(profile: Profile, change: JsonRecord, now: { time: string; day: string }): Profile {
  const { facts, paused } = profile;
  if (change.action === "set_enabled") {
    const enabled = boolean(change.enabled);
    if (enabled === undefined) throw unknownChange();
    return { ...profile, enabled };
  }
  const dimension = oneOf(PROFILE_DIMENSIONS)(change.dimension);
  if (!dimension) throw unknownChange();
  const others = paused.filter((name) => name !== dimension);
  switch (change.action) {
    case "forget":
      return {
        ...profile,
        facts: facts.filter((fact) => fact.dimension !== dimension),
        paused: [...others, dimension],
      };
    case "resume":
      return { ...profile, paused: others };
    case "edit": {
      const value = text({ min: 1, max: 300, trim: true })(change.value);
      const known = facts.find((fact) => fact.dimension === dimension && fact.value === change.previousValue);
      if (!value || !known) throw unknownChange();
      const theirs = isPlan(known) ? { own: ownPlans(known, value, now.day) } : { written: writtenIn(value, known) };
      const edited = { ...known, value, editedAt: now.time, ...theirs };
      const twin = (fact: Profile["facts"][number]) =>
        fact !== known && profileFactIdentity(fact) === profileFactIdentity(edited);
      return { ...profile, facts: facts.filter((fact) => !twin(fact)).map((fact) => (fact === known ? edited : fact)) };
    }
    default:
      throw unknownChange();
  }
}
