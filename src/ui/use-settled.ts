import { useEffect, useState } from "react";

/** The last value that stayed for a while: what passes sooner would only flicker. No value ends it at once. */
export function useSettled<Value>(value: Value | undefined, milliseconds: number): Value | undefined {
  const [settled, setSettled] = useState<Value>();
  useEffect(() => {
    if (value === undefined) return setSettled(undefined);
    const timer = setTimeout(() => setSettled(value), milliseconds);
    return () => clearTimeout(timer);
  }, [value, milliseconds]);
  return value === undefined ? undefined : settled;
}

/** True once something has lasted for a while. */
export function useLasting(happens: boolean, milliseconds: number): boolean {
  return useSettled(happens || undefined, milliseconds) ?? false;
}
