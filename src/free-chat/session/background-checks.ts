import { apiForAccount } from "../../api/client";
import { boolean, filled, integer, recordOf, text } from "../../common/read-json";
import type { Upkeep } from "../../common/upkeep";
import type { ChatContext } from "./chat-context";
import type { FreeChatView } from "./chat-view";
import { freeChatLoopPreparing, readFreeChatLoopEntry } from "./loop-entry";

const unfinishedReviewOf = recordOf("dropped", {
  account: text(),
  sourceSessionId: filled,
  index: integer(),
  total: integer(),
});
const semanticPracticesOf = recordOf("dropped", { retell: boolean, questions: boolean });

/** What the chat finds out by itself while the learner is here. */
export function backgroundChecks(chat: ChatContext): Upkeep<FreeChatView>[] {
  const { accountId, sessionId } = chat;
  const own = { sessionId, expectedAccount: accountId };
  const ask = (path: string, body?: object) => apiForAccount(accountId, `chat2/${path}`, body);

  return [
    {
      // Tells the backend that the learner is here.
      when: ({ foreground }) => (foreground ? [] : undefined),
      run: () => ask("return", { expectedAccount: accountId }),
    },
    {
      when: ({ foreground }) => (foreground ? [] : undefined),
      async run(_view, wanted) {
        let activityAvailability: FreeChatView["activityAvailability"];
        try {
          const { account, semantic } = await ask("activity-availability");
          if (account === accountId) activityAvailability = semanticPracticesOf(semantic);
        } finally {
          if (wanted()) chat.know({ activityAvailability });
        }
      },
    },
    {
      // What the backend prepares for the learner to go on with.
      when: ({ foreground, inChat, state, loopEntry }) =>
        foreground && inChat ? [state.messages.length, freeChatLoopPreparing(loopEntry)] : undefined,
      every: ({ loopEntry }) => (freeChatLoopPreparing(loopEntry) ? 8000 : undefined),
      async run(_view, wanted) {
        try {
          const loopEntry = readFreeChatLoopEntry(await ask("loop-entry", own), sessionId);
          if (wanted()) chat.know({ loopEntry, loopEntryFailed: false });
        } catch {
          if (wanted()) chat.know({ loopEntryFailed: true });
        }
      },
    },
    {
      // A review that a typed turn asked for, and that is prepared while the chat goes on.
      when: ({ quiet, backgroundReview }) =>
        quiet && backgroundReview?.poll ? [backgroundReview.requestId, backgroundReview.status] : undefined,
      every: () => 30_000,
      run: ({ backgroundReview }) => readAgain(chat, backgroundReview!.requestId),
    },
    {
      // A review that the coach could offer aloud.
      when: ({ quiet, state, voice }) =>
        quiet &&
        voice.status === "ready" &&
        !state.child &&
        !state.closed &&
        state.speakingReview?.status !== "practice"
          ? [state.messages.length]
          : undefined,
      every: () => 8000,
      run: () => chat.voice.checkReadyReview(),
    },
    {
      when: ({ inChat }) => (inChat ? [] : undefined),
      async run(_view, wanted) {
        const found = unfinishedReviewOf(await ask("unfinished-review", own));
        if (!wanted() || found?.account !== accountId) return;
        const { sourceSessionId, index, total } = found;
        chat.know({ unfinishedReview: { sourceSessionId, index, total } });
      },
      over: () => chat.know({ unfinishedReview: undefined }),
    },
    {
      when: ({ inChat }) => (inChat ? [] : undefined),
      async run(_view, wanted) {
        let reviewDue = false;
        try {
          const { account, available } = await ask("learning-due");
          reviewDue = account === accountId && available === true;
        } finally {
          if (wanted()) chat.know({ reviewDue });
        }
      },
      over: () => chat.know({ reviewDue: false }),
    },
    {
      // The reply that is being made: every answer begins the wait anew.
      when: ({ foreground, working, state }) =>
        foreground && !working && state.replyRequest?.status === "pending" ? [state] : undefined,
      every: () => 2000,
      later: true,
      run: ({ state }) => readAgain(chat, state.replyRequest!.id),
    },
  ];
}

/** Asks once more how far a review's preparation is, because the learner wants to know. They can ask again. */
export async function checkReviewPreparation(chat: ChatContext): Promise<void> {
  const { quiet, backgroundReview } = chat.view.get();
  if (quiet && backgroundReview) await readAgain(chat, backgroundReview.requestId).catch(() => {});
}

/** Reads the conversation again. What another answer has brought meanwhile, or is about to bring, is newer. */
async function readAgain(chat: ChatContext, requestId: string): Promise<void> {
  const { sessionId, state } = chat;
  const claim = chat.claim();
  const answer = await claim.request("snapshot", { sessionId, requestId });
  if (chat.state === state && !chat.view.get().working) claim.take(answer);
}
