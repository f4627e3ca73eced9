import { useEffect, useState } from "react";

/** True once something has lasted for a while: what passes sooner would only flicker. */
export function useLasting(happens: boolean, milliseconds: number): boolean {
  const [lasting, setLasting] = useState(false);
  useEffect(() => {
    if (!happens) return;
    const timer = setTimeout(() => setLasting(true), milliseconds);
    return () => {
      clearTimeout(timer);
      setLasting(false);
    };
  }, [happens, milliseconds]);
  return happens && lasting;
}
