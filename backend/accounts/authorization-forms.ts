/*
 * Renders the two steps of the browser sign-in, first the address and then the code, as HTML that
 * needs no script. Both forms hand their fields to one shared page, whose form names no action:
 * the browser posts back to the address it is on, so the challenge, state and redirect address in
 * its query survive each step, also after an error. Hono's `html` escapes the values put into it,
 * so an address or a message stays text.
 */
import { html } from "hono/html";
import { colors } from "../../src/ui/theme";

export function emailForm(error?: string) {
  const fields = html`
    <label>Email <input name="email" type="email" autocomplete="email" required autofocus /></label>
    <button>Continue</button>`;
  return page(fields, error);
}

/**
 * The hidden field carries the address into the second post, where the presence of `code` tells
 * the handler which step it is in.
 */
export function codeForm(email: string, error?: string) {
  const fields = html`
    <p>Enter the 6-digit code for ${email}. The terminal of this backend shows it.</p>
    <input type="hidden" name="email" value="${email}" />
    <label>Code <input name="code" inputmode="numeric" autocomplete="one-time-code" required autofocus /></label>
    <button>Sign in</button>`;
  return page(fields, error);
}

const page = (fields: unknown, error?: string) => html`<!doctype html>
  <html lang="en">
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width" />
    <title>Sign in to Quorvel</title>
    <style>
      body {
        margin: 0 auto;
        max-width: 22rem;
        padding: 3rem 1.5rem;
        background: ${colors.canvas};
        color: ${colors.ink};
        font: 1rem/1.5 system-ui;
      }
      input, button {
        box-sizing: border-box;
        width: 100%;
        min-height: 3rem;
        margin: 0.5rem 0 1rem;
        padding: 0 1rem;
        border: 1px solid ${colors.line};
        border-radius: 1rem;
        background: ${colors.surface};
        color: inherit;
        font: inherit;
      }
      button {
        background: ${colors.button};
        color: ${colors.onButton};
        font-weight: 600;
        cursor: pointer;
      }
      [role="alert"] {
        color: ${colors.error};
      }
    </style>
    <h1>Sign in to Quorvel</h1>
    ${error ? html`<p role="alert">${error}</p>` : ""}
    <form method="post">${fields}</form>
  </html>`;
