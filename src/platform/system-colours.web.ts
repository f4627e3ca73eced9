/**
 * Colours the page's root element; the status bar component draws nothing.
 */
export async function setSystemBackground(color: string): Promise<void> {
  document.documentElement.style.backgroundColor = color;
}

export function LightStatusBar(): null {
  return null;
}
