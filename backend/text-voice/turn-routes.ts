import { type Context, Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { pause } from "../../src/common/pause";
import { uuid } from "../../src/common/read-json";
import { SingleFlight } from "../../src/common/single-flight";
import { sentences } from "../coach/split-sentences";
import type { BackendContext, LearnerEnv } from "../context";
import { answeredOnce, isAnswered } from "../conversations/answered-once";
import { conversationOf } from "../conversations/conversations";
import { lookSoon } from "../corrections/look-at-words";
import { ndjson } from "../free-chat/ndjson";
import { requestBody } from "../request-body";
import type { Thought } from "./material-reply";
import { materialOf } from "./stored-material";
import { answeredTurn, lookedThrough, type TurnResult, thoughtOf } from "./turn";

/** Between the sentences of a streamed reply. */
const breath = 80;

/** Turns of a conversation, and the material that is shared in them. */
export function turnRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  const thoughts = new SingleFlight<Thought>();

  async function takeTurn(c: Context<LearnerEnv>): Promise<TurnResult> {
    const body = await requestBody(c);
    const request = uuid(body.requestId);
    if (!request) throw new ApiError("This message can't be sent.", 400);
    const learner = c.get("learner");
    const name = `turn ${request}`;
    const conversation = () => conversationOf(context, learner, body.sessionId);
    const prepare = async () => {
      const looked = lookedThrough(context, conversation(), body);
      // Only what the coach says to a shared text rests on its corrections.
      if (body.attachment) await looked;
      const [thought] = await Promise.all([thoughtOf(context, conversation(), request, body), looked]);
      return thought;
    };
    const thought = isAnswered(context, learner, name) ? undefined : await thoughts.run(prepare, `${learner} ${name}`);
    const result = answeredOnce(context, learner, name, body, () =>
      answeredTurn(context, conversation(), request, body, thought),
    );
    lookSoon(context, learner);
    return result;
  }

  // The learner's words and their answer are kept before the first sentence is on its way.
  routes.post("text-voice/turn-stream", async (c) => {
    const result = await takeTurn(c);
    return ndjson(
      c,
      (async function* () {
        for (const text of sentences(result.message.content)) {
          yield { type: "text", text };
          await pause(breath);
          await context.faults.reach("text-voice/turn-stream/sentence");
        }
        yield { type: "done", data: result };
      })(),
    );
  });

  routes.post("text-voice/turn", async (c) => c.json(await takeTurn(c)));

  routes.post("text-voice/attachment", async (c) => {
    const attachment = materialOf(context, c.get("learner"), (await requestBody(c)).id);
    if (!attachment) throw new ApiError("This attachment no longer exists.", 404);
    return c.json({ attachment });
  });

  return routes;
}
