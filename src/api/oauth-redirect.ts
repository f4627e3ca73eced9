const allowed = ["quorvel://auth", "quorvel-preview://auth", "quorvel-dev://auth"];

export function mobileOAuthRedirect(value: string): string | undefined {
  return allowed.includes(value) ? value : undefined;
}

/** Where the browser sign-in returns to: the first of the app's own schemes that the backend knows. */
export function mobileOAuthRedirectForSchemes(schemes: string | readonly string[] | undefined): string {
  const redirects = [schemes ?? []].flat().map((scheme) => mobileOAuthRedirect(`${scheme}://auth`));
  return redirects.find(Boolean) ?? "quorvel://auth";
}
