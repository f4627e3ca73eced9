import { useState } from "react";
import { AppRegistry, type RootTag, Text } from "react-native";
import { api } from "../../src/api/client";
import { login } from "../../src/api/sign-in";
import { Store, useStore } from "../../src/common/store";
import type { FreeChatSessionState } from "../../src/learning/free-chat-state";
import { type ReadingRealtimeSession, useReadingRealtime } from "../../src/realtime/session/use-reading-realtime";

type Visit = { accountId: string; entered: FreeChatSessionState };

/** A free chat that is only its voice: `voice` holds all that a screen would draw and do. */
function VoiceChat({ accountId, entered }: Visit) {
  const [{ sessionId, messages }, onSaved] = useState(entered);
  globalThis.voice = useReadingRealtime("", 60, undefined, { accountId, sessionId, onSaved });
  return <Text>{JSON.stringify({ ...globalThis.voice, messages }, null, 2)}</Text>;
}

const visits = new Store<Visit | undefined>(undefined);

globalThis.openChat = async (email, password) => {
  await login(email, password);
  visits.set({ accountId: email, entered: (await api("chat2/session", { timeZone: "UTC" })) as FreeChatSessionState });
};

globalThis.leaveChat = () => visits.set(undefined);

function Page() {
  const visit = useStore(visits);
  return visit && <VoiceChat {...visit} key={visit.entered.sessionId} />;
}

AppRegistry.registerComponent("Page", () => Page);
// In a browser the root is an element.
const rootTag = document.getElementById("root") as unknown as RootTag;
AppRegistry.runApplication("Page", { rootTag, initialProps: {} });

declare global {
  var voice: ReadingRealtimeSession;
  var openChat: (email: string, password: string) => Promise<void>;
  var leaveChat: () => void;
}
