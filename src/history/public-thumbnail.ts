/** The address of a picture that everybody may see, under which it is kept on the device; nothing for any other. */
export function publicHistoryThumbnail(source: string, base: string): string | undefined {
  if (!URL.canParse(source, base)) return undefined;
  const url = new URL(source, base);
  const plain = !url.username && !url.password && !url.search && !url.hash;
  const own = url.protocol === "https:" && url.origin === new URL(base).origin;
  const named = /^\/api\/media\/image\/[\w-]+\/(?:\d|1\d|20)$/.test(url.pathname);
  return own && plain && named ? url.href : undefined;
}
