import { DeviceEventEmitter, type TurboModule, TurboModuleRegistry } from "react-native";
import { ListenerSet } from "../common/listener-set";
import type { StoreUpdates } from "./store-updates-type";

/** The native half of `sp-react-native-in-app-updates`; its script half only compares versions, which the backend does. */
interface InAppUpdates extends TurboModule {
  setStatusUpdateSubscription(active: boolean): void;
  startUpdate(type: number): Promise<void>;
  installUpdate(): void;
}

const flexible = 0;
const immediately = 1;
const statusEvent = "in_app_update_status";
const downloadedStatus = 11;

function playUpdates(store: InAppUpdates): StoreUpdates {
  const arrivals = new ListenerSet();
  let downloaded = false;
  DeviceEventEmitter.addListener(statusEvent, ({ status }: { status: number }) => {
    downloaded = status === downloadedStatus;
    if (downloaded) arrivals.emit();
  });
  store.setStatusUpdateSubscription(true);
  return {
    startUpdate: async (immediate) => {
      if (downloaded) return "downloaded";
      await store.startUpdate(immediate ? immediately : flexible);
      return "started";
    },
    isDownloaded: async () => downloaded,
    completeUpdate: async () => store.installUpdate(),
    onDownloaded: arrivals.add,
  };
}

const store = TurboModuleRegistry.get<InAppUpdates>("SpInAppUpdates");

export const storeUpdates: StoreUpdates | undefined = store ? playUpdates(store) : undefined;
