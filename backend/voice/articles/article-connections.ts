import { randomUUID } from "node:crypto";
import { ApiError } from "../../../src/api/api-error";
import type { JsonRecord } from "../../../src/common/read-json";
import type { RecognitionExecution } from "../../../src/realtime/protocol/recognition/recognition-contract";
import type { BackendContext } from "../../context";

/** The newest connection of a talk about an article. */
export type ArticleConnection = {
  id: string;
  article: string;
  /** The setting that was changed last, which the app confirms once the speech model has it. */
  changed?: RecognitionExecution;
};

const name = (session: unknown) => `article-talk:${String(session)}`;

export function connectedTo(context: BackendContext, learner: string, article: string, session: unknown): string {
  const id = randomUUID();
  keepConnection(context, learner, session, { id, article });
  return id;
}

export function keepConnection(
  { records }: BackendContext,
  learner: string,
  session: unknown,
  connection: ArticleConnection,
): void {
  records.set(learner, name(session), connection);
}

/** The connection that a request names, unless another one has taken its place or it is about another article. */
export function namedConnection(
  { records }: BackendContext,
  learner: string,
  { sessionId, connectionId }: JsonRecord,
  article?: string,
): ArticleConnection {
  const connection = records.get<ArticleConnection>(learner, name(sessionId));
  if (!connection || connection.id !== connectionId || (article ?? connection.article) !== connection.article) {
    throw new ApiError("Another voice connection is open.", 409);
  }
  return connection;
}
