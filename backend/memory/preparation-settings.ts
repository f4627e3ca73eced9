import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { boolean, integer } from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { ownBody } from "../free-chat/own-request";
import { mustBeAt, unknownChange } from "./revisions";

const name = "review-preparation";
const atFirst = { enabled: true, dailyCallLimit: 20, revision: 0 };

/** How far reviews are prepared ahead; for administrators. */
export function preparationSettings(context: BackendContext): Hono<LearnerEnv> {
  const { records, administrators } = context;
  const answer = (account: string, settings: typeof atFirst) => ({
    account,
    ...settings,
    perJobCallLimit: 5,
    budgetTimezone: "UTC",
  });
  const settingsOf = (account: string) => {
    if (!administrators.includes(account)) throw new ApiError("Only administrators can do this.", 403);
    return records.get<typeof atFirst>(account, name) ?? atFirst;
  };
  return new Hono<LearnerEnv>()
    .get("chat2/review-preparation-settings", (c) => c.json(answer(c.get("learner"), settingsOf(c.get("learner")))))
    .post("chat2/review-preparation-settings", async (c) => {
      const body = await ownBody(c);
      const account = c.get("learner");
      const { revision } = settingsOf(account);
      mustBeAt(revision, body);
      const enabled = boolean(body.enabled);
      const dailyCallLimit = integer({ min: 1, max: 60 })(body.dailyCallLimit);
      if (enabled === undefined || dailyCallLimit === undefined) throw unknownChange();
      const settings = { enabled, dailyCallLimit, revision: revision + 1 };
      records.set(account, name, settings);
      return c.json(answer(account, settings));
    });
}
