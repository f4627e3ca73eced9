import type { InputType } from "../../protocol/turn-client-types";
import type { ConversationKind } from "../conversation-kind";
import { MaterialSaves } from "../saving/material-saves";
import type { RealtimeConnection, RealtimeVoiceContext, VoiceOptions } from "../voice-session";
import { sendTextOnly } from "./article-question";
import { DailyVoice } from "./daily-voice";

type QuestionSession = RealtimeVoiceContext<VoiceOptions, DailyVoice>;

/** Questions about an article, aloud or in writing. */
export class ArticleQuestions extends MaterialSaves<QuestionSession> implements ConversationKind<DailyVoice> {
  readonly operations = {
    sendTextOnly: (text: string, inputType?: InputType) => sendTextOnly(this.session, text, inputType),
    /** Sends the question that waits for its context, if there is one. */
    retryDailyInput: async (): Promise<void> => this.session.connection?.conversation.retry(),
  };

  converse(connection: RealtimeConnection): DailyVoice {
    return new DailyVoice(connection, this);
  }
}
