/** Logs the message and no more: the rest of an error may hold the token. */
export function report(what: string, error: unknown): void {
  console.warn(what, error instanceof Error ? error.message : 'unknown error');
}
