import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { text, uuid } from "../../src/common/read-json";
import { recognitionSchema } from "../../src/realtime/protocol/recognition/recognition-contract";
import { parseSpokenPreference } from "../../src/realtime/protocol/spoken-preferences";
import type { BackendContext, LearnerEnv } from "../context";
import { changeSpokenSettings } from "../free-chat/change-spoken-settings";
import { conversationInstructions, sayInvitation } from "../free-chat/instructions";
import { ownSession } from "../free-chat/own-request";
import { withHowThingsStand } from "../speech-model/how-things-stand";
import { carriedOutInChat } from "./free-chat-operations";
import { savedSettings } from "./operations";

const longestTurn = 12_000;

/** What the learner asks for while they talk. */
export function preferenceRoutes(context: BackendContext): Hono<LearnerEnv> {
  return new Hono<LearnerEnv>().post("preferences/spoken", async (c) => {
    const { body, session } = await ownSession(context, c);
    const { learner } = session;
    const requestId = uuid(body.requestId);
    const learnerText = text({ max: longestTurn })(body.learnerText);
    if (!requestId || learnerText === undefined) throw new ApiError("This request can't be carried out.", 400);

    const command = parseSpokenPreference(body.command);
    if (command) {
      if (command.scope === "turn") return c.json({ ok: true, persisted: false });
      changeSpokenSettings(context, learner, command.changes);
      return c.json({ ok: true, ...savedSettings(context, learner) });
    }
    const { data: recognition } = recognitionSchema.safeParse(body.recognition);
    if (!recognition) throw new ApiError("This request can't be carried out.", 400);
    if (body.operationResultOnly !== true) {
      const needsTopic = body.conversationFlow === "needs_topic";
      const acknowledges = body.operationAcknowledgement === true;
      const invites = body.proactiveOnboarding === true;
      const wish = { recognition, requestId, learnerText, needsTopic, acknowledges, invites };
      return c.json(await carriedOutInChat(context, session, wish));
    }
    const instructions = withHowThingsStand(conversationInstructions(context, learner), [sayInvitation]);
    return c.json({
      ok: true,
      persisted: false,
      operationReply: { requestId, phase: "result", status: "prepared", instructions },
    });
  });
}
