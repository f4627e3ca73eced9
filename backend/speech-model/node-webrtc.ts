import { createRequire } from "node:module";

// Node can't see the names that this package exports, so it is loaded the old way.
const webrtc: typeof import("@roamhq/wrtc") = createRequire(import.meta.url)("@roamhq/wrtc");

export const { RTCPeerConnection } = webrtc;
export const { RTCAudioSink, RTCAudioSource } = webrtc.nonstandard;

// Its threads outlive the connections and crash a process that tidies up around them; one that just ends is safe.
process.once("beforeExit", () => process.exit());
