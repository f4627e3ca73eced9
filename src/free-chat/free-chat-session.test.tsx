import { testPieces } from "../ui/test-stage";
import { FreeChatSession } from "./free-chat-session";
import { recordedActions, sampleChat } from "./sample-chat.fixture";

const { actions } = recordedActions();

testPieces([
  {
    name: "a talk",
    piece: <FreeChatSession chat={sampleChat()} actions={actions} language="en" />,
  },
  {
    name: "typing",
    piece: (
      <FreeChatSession chat={sampleChat({ keyboardMode: true, draft: "I would" })} actions={actions} language="zh" />
    ),
  },
]);
