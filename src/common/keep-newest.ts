type Kept = { createdAt: number; bytes: number };

/**
 * What stays within an age and a size: newest first. What would go over the size is left out, and older, smaller ones
 * can still fit.
 */
export function keepNewest<Entry extends Kept>(
  entries: readonly Entry[],
  { maxAgeMs, maxBytes }: { maxAgeMs: number; maxBytes: number },
): Entry[] {
  const oldest = Date.now() - maxAgeMs;
  let total = 0;
  return [...entries]
    .sort((a, b) => b.createdAt - a.createdAt)
    .filter(({ createdAt, bytes }) => {
      const fits = createdAt >= oldest && total + bytes <= maxBytes;
      if (fits) total += bytes;
      return fits;
    });
}
