/**
 * What the device keeps for an account. Each file registers how it is forgotten, which must work before the screen that
 * fills it has been opened.
 */
import "../../audio/reply-cache";
import "../../free-chat/session/typed-text-staging";
import "../../realtime/session/free-chat-outbox";
import "../../realtime/session/local-voice-files";
import "../../realtime/session/reading-outbox";
