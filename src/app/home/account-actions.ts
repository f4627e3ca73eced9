import { deleteAccount } from "../../api/account-deletion";
import { currentAccountId } from "../../api/learner";
import { logout } from "../../api/sign-in";
import { stopReplay } from "../../audio/replay-store";
import { withDeadline } from "../../common/deadline";
import { failureText } from "../../common/failure-text";
import { patience } from "../../common/patience";
import { Store } from "../../common/store";
import { showAlert } from "../../platform/alerts";
import "./kept-for-accounts";
import type { ConversationSession } from "../../topics/conversation-session";

type AccountPorts = {
  session(): Pick<ConversationSession, "stop" | "flushSaves">;
  onLogout(): void;
};

const longestFlushMs = 8000;
const toDeviceMs = 3000;

/** The two ways out of the coach home. */
export class AccountActions {
  readonly deleting = new Store(false);
  readonly #ports: AccountPorts;

  constructor(ports: AccountPorts) {
    this.#ports = ports;
  }

  readonly signOut = async (): Promise<void> => {
    const { session, onLogout } = this.#ports;
    this.#silence();
    try {
      // What doesn't arrive in time waits on the device.
      await withDeadline(longestFlushMs, () => session().flushSaves()).catch(() => {});
      await logout();
      onLogout();
    } catch (error) {
      showAlert("Sign-out failed", failureText(error, "Please try again later."));
      // The session can be gone although the device failed to remove what it stored.
      if (!currentAccountId()) onLogout();
    }
  };

  readonly remove = async (): Promise<void> => {
    if (this.deleting.get()) return;
    this.deleting.set(true);
    this.#silence();
    try {
      // What is still on its way to the device would otherwise arrive after everything else has gone.
      await patience(toDeviceMs)(this.#ports.session().flushSaves()).catch(() => {});
      const clean = await deleteAccount();
      this.#ports.onLogout();
      if (!clean)
        showAlert(
          "Account deleted",
          "Your data has been deleted. Some cached files on this device couldn't be cleared; uninstall the app to remove them.",
        );
    } catch (error) {
      showAlert("Account deletion not finished", failureText(error, "Please try again later."));
      this.deleting.set(false);
    }
  };

  #silence(): void {
    stopReplay();
    // Open: who stays after all, or comes back, goes on with it.
    this.#ports.session().stop("", true);
  }
}
