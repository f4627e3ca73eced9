/**
 * What the device keeps for an account. Each file registers how it is forgotten, which must work before the screen that
 * fills it has been opened.
 */
import "../../audio/reply-cache";
import "../../free-chat/session/pending-texts";
import "../../realtime/session/saving/free-chat-outbox";
import "../../audio/local-voice-files";
import "../../realtime/session/saving/reading-outbox";
import "../../realtime/session/saving/take-mark";
