/*
 * Builds a simulated phone and puts it in place of the platform modules. A test changes the
 * returned object or its mock functions, then imports the code under test, which reads the same
 * object. Events go the other way: the test triggers a change of state, a finished store download
 * or a press on an alert, and the code's listeners run.
 */
import { vi } from "vitest";
import { ListenerSet } from "../common/listener-set";

type Alert = { title: string; message?: string; buttons?: { text: string; onPress?: () => void }[] };

/**
 * The phone as the update code sees it, in the hands of a test. Modules that are imported after this call are new and
 * run on it.
 */
export function freshPhone() {
  const states = new ListenerSet<[string]>();
  const downloaded = new ListenerSet();
  const stored = new Map<string, string>();
  const alerts: Alert[] = [];
  const phone = {
    stored,
    alerts,
    state: "active",
    app: {
      version: "1.4.0",
      build: "52",
      channel: undefined as string | undefined,
      backendOrigin: "https://coach.test",
    },
    content: {
      enabled: true,
      embeddedLaunch: true,
      emergencyLaunch: false,
      check: vi.fn(async () => true),
      fetch: vi.fn(async () => true),
      reload: vi.fn(async () => {}),
    },
    store: {
      startUpdate: vi.fn(async (_immediate: boolean) => "started"),
      isDownloaded: vi.fn(async () => false),
      completeUpdate: vi.fn(async () => {}),
      onDownloaded: downloaded.add,
    },
    website: {
      downloadApk: vi.fn(
        async (_url: string, _size: number, _sha256: string, _onProgress: (share: number) => void) => {},
      ),
      installApk: vi.fn(async (_size: number, _sha256: string) => "started"),
      openInstallPermission: vi.fn(async () => {}),
    },
    openUrl: vi.fn(async (_url: string) => {}),
    /** Answers every request. */
    backend: vi.fn(async (_address: string, _init: RequestInit) => Response.json({})),
    // The state changes before the listeners run, so one that asks `appState()` already gets the
    // new value.
    become(state: string): void {
      phone.state = state;
      states.emit(state);
    },
    storeUpdateArrives: () => downloaded.emit(),
    /** Presses a button of the latest alert. */
    press(text: string): void {
      // Looks at the latest alert alone. A missing button fails the test with its name, whereas a
      // button without a handler does nothing.
      const button = alerts.at(-1)?.buttons?.find((entry) => entry.text === text);
      if (!button) throw new Error(`No button "${text}"`);
      button.onPress?.();
    },
  };
  // Forgets the modules loaded so far, including the state they keep. `doMock` is not lifted to
  // the top of the file, so it reaches later imports only; a static import of the tested code
  // would miss it.
  vi.resetModules();
  vi.doMock("../platform/app-info", () => ({ appInfo: phone.app }));
  vi.doMock("../platform/app-state", () => ({ appState: () => phone.state, onAppState: states.add }));
  vi.doMock("../platform/alerts", () => ({
    showAlert: (title: string, message?: string, buttons?: Alert["buttons"]) =>
      alerts.push({ title, message, buttons }),
  }));
  // The function is picked up when the mocked module is first loaded. After that, change its
  // behaviour through the mock's own methods; assigning a new function to `phone.openUrl` would go
  // unnoticed.
  vi.doMock("../platform/browser", () => ({ openUrl: phone.openUrl }));
  vi.doMock("../platform/content-updates", () => ({ contentUpdates: phone.content }));
  vi.doMock("../platform/http", () => ({ httpFetch: phone.backend }));
  vi.doMock("../platform/key-value-store", () => ({
    keyValueStore: {
      // A missing key reads as null, not undefined.
      get: async (key: string) => stored.get(key) ?? null,
      set: async (key: string, value: string) => void stored.set(key, value),
    },
  }));
  vi.doMock("../platform/store-updates", () => ({ storeUpdates: phone.store }));
  vi.doMock("../platform/website-updates", () => ({ websiteUpdates: phone.website }));
  return phone;
}
