import { randomUUID } from "node:crypto";
import { expect } from "vitest";
import { pause } from "../../src/common/pause";
import type { JsonRecord } from "../../src/common/read-json";
import { waitForFreeChatOpening } from "../../src/free-chat/session/opening-wait";
import { EMPTY_ONBOARDING } from "../../src/learning/backend-rules/onboarding-progress";
import type { Backend } from "../backend";
import { record as newcomerRecord } from "./leads/newcomers";
import type { SessionAnswer } from "./session-answer";

let learners = 0;

/** A learner who is signed in and has opened the free chat; from a browser, the requests carry its cookie. */
export async function chattingLearner(backend: Backend, { origin = "http://localhost", cookie = "" } = {}) {
  const email = `chatter${++learners}@example.com`;
  let token: string | undefined;

  const request = async (path: string, body?: JsonRecord, method = body ? "POST" : "GET"): Promise<Response> => {
    const response = await backend.fetch(
      new Request(`${origin}/api/mobile/v1/${path}`, {
        method,
        headers: { Cookie: cookie, ...(token && { Authorization: `Bearer ${token}` }) },
        body: body && JSON.stringify(body),
      }),
    );
    if (response.status !== 401 || !token) return response;
    token = undefined;
    token = (await ask("auth/refresh", { refreshToken })).accessToken;
    return request(path, body, method);
  };
  /** An answer that must have come. */
  const ask = async (path: string, body?: JsonRecord) => {
    const response = await request(path, body);
    const text = await response.text();
    expect([response.status, text]).toEqual([200, text]);
    return JSON.parse(text);
  };

  await ask("auth/register/code", { email });
  const code = backend.codes.get(email);
  const { accessToken, refreshToken } = await ask("auth/register", { email, password: "correct horse", code });
  token = accessToken;
  let state: SessionAnswer;

  const learner = {
    email,
    refreshToken,
    request,
    ask,
    /** The newest state that the chat has given. */
    get state() {
      return state;
    },
    /** Comes to the chat, as each visit of its tab does. */
    async visit(more: JsonRecord = {}) {
      const entryId = randomUUID();
      state = await ask("chat2/session", { timeZone: "Europe/Berlin", entryId, opening: true, ...more });
      const { sessionId } = state;
      const opening = () => ask("chat2/opening", { sessionId, entryId });
      const often = { attempts: 500, wait: () => pause(20) };
      if (state.openingStatus === "pending") state = await waitForFreeChatOpening<SessionAnswer>(opening, often);
      return state;
    },
    /** Types words; gives the coach's answer, or nothing while a review is prepared. */
    async say(user: string, requestId: string = randomUUID()): Promise<string | undefined> {
      const response = await request("chat2/turn", { sessionId: state.sessionId, requestId, user });
      const lines = (await response.text()).trim().split("\n");
      const last = JSON.parse(lines.at(-1) ?? "");
      if (last.type === "error") throw new Error(last.error);
      state = last.state;
      return state.messages.find(({ id }) => id === `a_${requestId}`)?.content;
    },
  };
  await learner.visit();
  return learner;
}

/** This learner isn't introduced to what there is in the app. */
export function knowsApp({ records }: Pick<Backend, "records">, { email }: { email: string }): void {
  records.set(email, newcomerRecord, { ...EMPTY_ONBOARDING, closed: true });
}

export type ChattingLearner = Awaited<ReturnType<typeof chattingLearner>>;
