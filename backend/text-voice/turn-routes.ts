/*
 * Takes a learner's turn over HTTP, as a stream or as one answer, and hands out shared material
 * again. Both ways run the same generator: it first has the slow things found out, such as
 * corrections and what a model thinks, and then answers and keeps the turn in one synchronous
 * step. The request id ties it together, so that a repeated request joins the thinking under way
 * or gets the kept answer.
 */
import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { pause } from "../../src/common/pause";
import { type JsonRecord, uuid } from "../../src/common/read-json";
import { begun } from "../begun";
import type { BackendContext, LearnerEnv } from "../context";
import { answeredOnce, isAnswered } from "../conversations/answered-once";
import { conversationOf } from "../conversations/conversations";
import { lookSoon } from "../corrections/look-at-words";
import { ndjson } from "../free-chat/ndjson";
import { breath, growing, inParts, onceWritten, RepliesInTheMaking, type Show } from "../replies-in-the-making";
import { requestBody } from "../request-body";
import type { Thought } from "./material-reply";
import { materialOf } from "./stored-material";
import { answeredTurn, lookedThrough, type TurnResult, thoughtOf } from "./turn";

/** Turns of a conversation, and the material that is shared in them. */
export function turnRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  // Shared by the two turn routes, so a request that moves from one to the other can still follow
  // the same thought.
  const thoughts = new RepliesInTheMaking<Thought>();

  /** Gives what the coach says to shared material while it is written. */
  async function* takeTurn(learner: string, body: JsonRecord): AsyncGenerator<string, TurnResult> {
    const request = uuid(body.requestId);
    if (!request) throw new ApiError("This message can't be sent.", 400);
    const name = `turn ${request}`;
    // A function, because the conversation may change or vanish during the waits: it is read
    // afresh for each step.
    const conversation = () => conversationOf(context, learner, body.sessionId);
    const prepare = async (show: Show) => {
      const looked = lookedThrough(context, conversation(), body);
      // Only what the coach says to a shared text rests on its corrections.
      if (body.attachment) await looked;
      // Without an attachment the two run side by side. Both must be done before the turn is
      // answered, as answering looks up the corrections without waiting.
      const [thought] = await Promise.all([thoughtOf(context, conversation(), request, body, show), looked]);
      return thought;
    };
    // An answered request needs no new thought; answeredOnce has its result.
    const thought = isAnswered(context, learner, name)
      ? undefined
      : yield* thoughts.follow({ learner, request: name }, prepare);
    const result = answeredOnce(context, learner, name, body, () =>
      answeredTurn(context, conversation(), request, body, thought),
    );
    lookSoon(context, learner);
    return result;
  }

  routes.post("text-voice/turn-stream", async (c) => {
    const body = await requestBody(c);
    const events = async function* () {
      // Set when the reply is finished, and therefore there by the time the done event is sent.
      let data: TurnResult | undefined;
      const reply = async function* () {
        data = yield* takeTurn(c.get("learner"), body);
        return data.message.content;
      };
      for await (const part of inParts(growing(reply()), "text")) {
        yield part;
        await pause(breath);
        // A named point where tests let the stream fail between two parts.
        await context.faults.reach("text-voice/turn-stream/sentence");
      }
      yield { type: "done", data };
    };
    return ndjson(context, c, await begun(events()));
  });

  routes.post("text-voice/turn", async (c) => {
    const body = await requestBody(c);
    return c.json(await onceWritten(takeTurn(c.get("learner"), body)));
  });

  routes.post("text-voice/attachment", async (c) => {
    const attachment = materialOf(context, c.get("learner"), (await requestBody(c)).id);
    if (!attachment) throw new ApiError("This attachment no longer exists.", 404);
    return c.json({ attachment });
  });

  return routes;
}
