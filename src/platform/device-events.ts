import { ListenerSet } from "../common/listener-set";

const events = new Map<string, ListenerSet<[unknown]>>();

function listeners(name: string): ListenerSet<[unknown]> {
  const known = events.get(name) ?? new ListenerSet<[unknown]>();
  events.set(name, known);
  return known;
}

/** Tells everyone in the app who listens, at once and in the order in which they came. */
export function emitDeviceEvent(name: string, payload: unknown): void {
  listeners(name).emit(payload);
}

export function onDeviceEvent(name: string, listener: (payload: unknown) => void): () => void {
  return listeners(name).add(listener);
}
