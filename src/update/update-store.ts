import { useLayoutEffect } from "react";
import { Store, useStore } from "../common/store";
import { appInfo } from "../platform/app-info";
import { contentUpdates } from "../platform/content-updates";
import type { InterfaceLanguage } from "../ui/ui-text";
import type { StorePolicy } from "./store-policy";

/** What the update screens share with the screens that must not be interrupted. One per run of the app. */
export type UpdateSnapshot = {
  /** The last accepted answer about the installed version. */
  policy: StorePolicy | null;
  /** New content is downloaded and waits for a restart. */
  contentReady: boolean;
  /** The free chat is open, and would lose nothing by a restart. */
  home: boolean;
  language: InterfaceLanguage;
  /** How many screens hold the app back from a restart. */
  blockers: number;
};

const store = new Store<UpdateSnapshot>({
  policy: null,
  contentReady: false,
  home: false,
  language: "en",
  blockers: 0,
});

export const updateSnapshot = store.get;
export const subscribeUpdates = store.subscribe;

export function updateState(change: Partial<UpdateSnapshot>): void {
  store.patch(change);
}

/** Holds the app back from a restart until the returned function is called. */
export function blockUpdates(): () => void {
  updateState({ blockers: store.get().blockers + 1 });
  let held = true;
  return () => {
    if (!held) return;
    held = false;
    updateState({ blockers: store.get().blockers - 1 });
  };
}

/** Whether a restart would interrupt nothing; `active` tells whether the app is in the foreground. */
export function restartAllowed({ home, blockers }: UpdateSnapshot, active: boolean): boolean {
  return active && home && blockers === 0;
}

/** The same for this moment. A component passes the snapshot that it draws instead. */
export function mayRestart(active: boolean): boolean {
  return restartAllowed(store.get(), active);
}

export function useUpdates(): UpdateSnapshot {
  return useStore(store);
}

/** Holds the app back from a restart while `active`. */
export function useUpdateBlocker(active: boolean): void {
  useLayoutEffect(() => (active ? blockUpdates() : undefined), [active]);
}

/** Reports whether the free chat would lose nothing by a restart, for as long as the caller shows. */
export function useUpdateHome(home: boolean): void {
  useLayoutEffect(() => {
    updateState({ home });
    return () => updateState({ home: false });
  }, [home]);
}

export type UpdateInfo = {
  version: string;
  build: string;
  /** The content built into the app is running. */
  embedded: boolean;
  createdAt: Date | undefined;
  /** Content updates are switched on in this build. */
  enabled: boolean;
  /** The last content update failed to start, so the built-in content runs. */
  emergency: boolean;
  channel: string | undefined;
  runtime: string | undefined;
  id: string | undefined;
};

/** The facts of the running build. */
export function updateInfo(): UpdateInfo {
  return {
    version: appInfo.version || appInfo.configuredVersion || "—",
    build: appInfo.build || "—",
    embedded: contentUpdates.embeddedLaunch,
    createdAt: contentUpdates.createdAt ?? undefined,
    enabled: contentUpdates.enabled,
    emergency: contentUpdates.emergencyLaunch,
    channel: contentUpdates.channel ?? undefined,
    runtime: contentUpdates.runtimeVersion ?? undefined,
    id: contentUpdates.updateId ?? undefined,
  };
}
