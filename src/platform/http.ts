type HttpRequest = { method?: string; headers?: Record<string, string>; body?: string; signal?: AbortSignal };

/** The browser's `fetch`; Expo gives the phone the same one, whose answers can be read while they arrive. */
export function httpFetch(url: string, request?: HttpRequest): Promise<Response> {
  return fetch(url, request);
}
