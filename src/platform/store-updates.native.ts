import { DeviceEventEmitter, type TurboModule, TurboModuleRegistry } from "react-native";
import { ListenerSet } from "../common/listener-set";
import { pause } from "../common/pause";
import type { StoreUpdates } from "./store-updates-type";

/** The native half of `sp-react-native-in-app-updates`; its script half only compares versions, which the backend does. */
interface InAppUpdates extends TurboModule {
  checkNeedsUpdate(): Promise<{ updateAvailability: number }>;
  setStatusUpdateSubscription(active: boolean): void;
  startUpdate(type: number): Promise<void>;
  installUpdate(): void;
}

const flexible = 0;
const immediately = 1;
const statusEvent = "in_app_update_status";
const downloadedStatus = 11;
const updateUnderWay = 3;

function playUpdates(store: InAppUpdates): StoreUpdates {
  const arrivals = new ListenerSet();
  let status: number | undefined;
  DeviceEventEmitter.addListener(statusEvent, (report: { status: number }) => {
    status = report.status;
    if (status === downloadedStatus) arrivals.emit();
  });
  store.setStatusUpdateSubscription(true);

  /** What an earlier run of the app downloaded still counts as under way, but no longer reports anything. */
  const isDownloaded = async () => {
    if (status !== undefined) return status === downloadedStatus;
    const { updateAvailability } = await store.checkNeedsUpdate();
    if (updateAvailability !== updateUnderWay) return false;
    await pause(1500);
    return status === undefined || status === downloadedStatus;
  };

  return {
    isDownloaded,
    async startUpdate(immediate) {
      if (status === downloadedStatus) return "downloaded";
      try {
        await store.startUpdate(immediate ? immediately : flexible);
        return "started";
      } catch (refusal) {
        // An immediate update that the learner left is under way for ever, and there is nothing to install.
        if (!immediate && (await isDownloaded())) return "downloaded";
        throw refusal;
      }
    },
    completeUpdate: async () => store.installUpdate(),
    onDownloaded: arrivals.add,
  };
}

const store = TurboModuleRegistry.get<InAppUpdates>("SpInAppUpdates");

export const storeUpdates: StoreUpdates | undefined = store ? playUpdates(store) : undefined;
