/*
 * Draws the conversation as a ChatList: a head that loads older messages, a row for each displayed
 * message, and a foot with what stands below the newest. Captions reach a row by two ways:
 * restored ones come from useChatCachedCaptions, and those that a row reports through onCaption
 * are kept in a map here until it is drawn again. The rows' notes and captions are worked out from
 * two small extracts of the chat. Buttons under a row lead back to the actions, with the request
 * id that belongs to its message.
 */
import { useState } from "react";
import type { FreeChatCaption } from "../chat/captions/caption";
import { ChatList } from "../chat/list/chat-list";
import type { ChatScroll } from "../chat/list/chat-scroll";
import { learnerId } from "../learning/messages/turn-ids";
import type { InterfaceLanguage } from "../ui/ui-text";
import { useChatCachedCaptions } from "./cached-captions";
import { CoachWords } from "./messages/coach-words";
import { EarlierMessages } from "./messages/earlier-messages";
import { ListEnd } from "./messages/list-end";
import { messageNotes } from "./messages/message-notes";
import { MessageRow } from "./messages/message-row";
import type { OfferObservationController } from "./offer-observations";
import type { FreeChatActions } from "./session/chat-actions";
import type { FreeChatView } from "./session/chat-view";

type MessageListProps = {
  chat: FreeChatView;
  actions: FreeChatActions;
  language: InterfaceLanguage;
  scroll: ChatScroll;
  observations: OfferObservationController;
};

/** The conversation, from its oldest loaded message to what the coach says now. */
export function MessageList(props: MessageListProps) {
  const { chat, actions, language, scroll } = props;
  const { accountId, state, messages, displayMessages, uncaptionedVoiceIds, storedIds } = chat;
  const { working, sendingText, backgroundReview, captionPreferences, lastAnswerId, finishedReplyIds, refusedTurns } =
    chat;
  const { sessionId } = state;
  // Until preferences are there, captions count as off and "zh" stands in for the language, so the
  // hook below gets definite values from the first drawing on.
  const { enabled = false, nativeLanguage = "zh" } = captionPreferences ?? {};
  const restored = useChatCachedCaptions(accountId, sessionId, nativeLanguage, messages, enabled);
  // Rows come and go with the learner's eyes; their captions come back at once.
  const [seen] = useState(() => new Map<string, FreeChatCaption>());
  // Only what the rows show: the rest of the chat changes with every letter that the learner types.
  const onItsWay = chat.replyPreview === "" ? sendingText : undefined; // A text that is being answered has arrived.
  // As soon as a preview of the reply exists, onItsWay is undefined and the row loses its
  // "Sending…". A refused turn still shows as unconfirmed, because messageNotes checks that first.
  const noted = { state, working, sendingText: onItsWay, storedIds, backgroundReview, refusedTurns };
  const captioned = { accountId, sessionId, captionPreferences, lastAnswerId, storedIds, finishedReplyIds };
  const blocked = chat.busy || chat.voiceBusy;
  return (
    <ChatList
      scroll={scroll}
      label="Free chat history"
      rows={displayMessages}
      head={<EarlierMessages chat={chat} language={language} onLoad={actions.loadEarlier} />}
      choice={`${state.child?.kind} ${chat.visibleOffers.length}`}
      foot={<ListEnd {...props} captionsMissing={restored.error} onRestoreCaptions={restored.retry} />}
      drawRow={(message) => {
        // Refused turns carry request ids and rows carry message ids: a turn "7" belongs to the
        // row whose id is learnerId("7"). Without a match, the two handlers below fall back on the
        // text that is being sent.
        const refused = refusedTurns.find(({ id }) => learnerId(id) === message.id);
        return (
          <MessageRow
            message={message}
            language={language}
            caption={
              message.role === "assistant" && (
                <CoachWords
                  message={message}
                  chat={captioned}
                  zh={language === "zh"}
                  scroll={scroll}
                  cached={restored.captions[message.id] ?? seen.get(message.id)}
                  onCaption={(caption) => seen.set(message.id, caption)}
                />
              )
            }
            uncaptioned={uncaptionedVoiceIds.has(message.id)}
            notes={messageNotes(message, noted)}
            blocked={blocked}
            onSendAgain={() => {
              // The refused turn goes first, as in messageNotes, so the button acts on what the
              // note speaks of. A text goes out under its old request id, from which the id of its
              // row is derived.
              if (refused) actions.saveTurnAgain(refused.id);
              else if (sendingText) void actions.sendText(sendingText.text, sendingText.requestId);
            }}
            onDiscard={() => {
              if (refused) actions.discardTurn(refused.id);
              else if (sendingText) actions.discardText(sendingText.requestId);
            }}
            onAskAgain={() => actions.sendText(message.content, message.unansweredRequestId ?? undefined)}
          />
        );
      }}
    />
  );
}
