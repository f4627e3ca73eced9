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

/** “Sign out” and “Delete my account”. */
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
      // Words that don't reach the backend in time wait on the device.
      await withDeadline(longestFlushMs, () => session().flushSaves()).catch(() => {});
      await logout();
      onLogout();
    } catch (error) {
      showAlert("Sign-out failed", failureText(error, "Please try again later."));
      // The learner may be signed out although the device couldn't remove all that it had stored.
      if (!currentAccountId()) onLogout();
    }
  };

  readonly remove = async (): Promise<void> => {
    if (this.deleting.get()) return;
    this.deleting.set(true);
    this.#silence();
    try {
      // Else words that are still being written to the device would be there after all others have been deleted.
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
    // The conversation isn't ended: a learner who stays after all, or comes back, can go on with it.
    this.#ports.session().stop("", true);
  }
}
