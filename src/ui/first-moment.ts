import { useEffect, useState } from "react";

/** Whether something has only just come into sight: the second tap of a double tap isn't meant for it. */
export function useFirstMoment(shown = true): boolean {
  const [first, setFirst] = useState(true);
  useEffect(() => {
    if (!shown) return () => setFirst(true);
    const end = setTimeout(() => setFirst(false), 300);
    return () => clearTimeout(end);
  }, [shown]);
  return first;
}
