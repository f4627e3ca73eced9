import { useEffect, useEffectEvent } from "react";
import { Account } from "../../account/account";
import { apiForAccount } from "../../api/client";
import { readUser, type User } from "../../api/user";
import { useStore } from "../../common/store";
import type { InterfaceLanguage } from "../../ui/ui-text";
import type { CoachHome } from "./coach-home";

type AccountTabProps = {
  home: CoachHome;
  user: User;
  language: InterfaceLanguage;
  onUserChange: (user: User) => void;
};

/** The account, with the name that the coach may have learnt since the app began. */
export function AccountTab({ home: { account }, user, language, onUserChange }: AccountTabProps) {
  const { email } = user;
  const deletingAccount = useStore(account.deleting);
  const takeName = useEffectEvent((name: string) => {
    // In a test run, nobody's own name shows.
    if (!user.testRun && name !== user.name) onUserChange({ ...user, name });
  });
  useEffect(() => {
    let open = true;
    apiForAccount(email, "me").then(
      (answer) => {
        const found = readUser(answer.user);
        if (open && found) takeName(found.name);
      },
      // The page is complete without a name.
      () => {},
    );
    return () => {
      open = false;
    };
  }, [email]);
  return (
    <Account
      user={user}
      onUserChange={onUserChange}
      onSignOut={account.signOut}
      onDelete={account.remove}
      deletingAccount={deletingAccount}
      interfaceLanguage={language}
    />
  );
}
