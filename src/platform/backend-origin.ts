/** The configured origin, if this build may talk to it: in the clear only to this very machine, while developing. */
export function allowedBackendOrigin(origin: string, developing: boolean): string {
  const local = /^http:\/\/(localhost|127\.0\.0\.1|10\.0\.2\.2)(:\d+)?\/?$/.test(origin);
  if (!origin.startsWith("https://") && !(developing && local))
    throw new Error("Release builds must use an HTTPS backend");
  return origin;
}
