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

/** A value that stays as it is for as long as it must keep `still`. */
export function useStill<Value extends string | boolean | undefined>(value: Value, still: boolean): Value {
  const [last, setLast] = useState(value);
  if (still) return last;
  if (value !== last) setLast(value);
  return value;
}
