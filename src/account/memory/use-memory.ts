import { useEffect, useMemo } from "react";
import type { InterfaceLanguage } from "../../ui/ui-text";
import { backendMemory, type MemoryRequest } from "./memory-request";

export type MemoryProps = {
  accountId: string;
  locale: InterfaceLanguage;
  /** Takes the place of the backend. */
  request?: MemoryRequest;
};

/** What is remembered of an account under this path, loaded as soon as it shows. */
export function useMemory<Memory extends { load(): Promise<void>; dispose(): void }>(
  Controller: new (accountId: string, request: MemoryRequest) => Memory,
  path: string,
  { accountId, request }: MemoryProps,
): Memory {
  const memory = useMemo(
    () => new Controller(accountId, request ?? backendMemory(accountId, path)),
    [Controller, path, accountId, request],
  );
  useEffect(() => {
    void memory.load();
    return memory.dispose;
  }, [memory]);
  return memory;
}
