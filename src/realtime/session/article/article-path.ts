/** The address of what the backend does for one daily article. */
export function articlePath(itemId: string, operation: string): string {
  return `daily/articles/${encodeURIComponent(itemId)}/${operation}`;
}
