/**
 * Keeps handlers by event name and calls them in the order they were added; a Set holds them, so
 * the same function added twice runs once.
 */
type Handler = (value: never) => void;

export class Emitter {
  private readonly handlers = new Map<string, Set<Handler>>();

  on(event: string, handler: Handler): void {
    this.handlers.set(event, (this.handlers.get(event) ?? new Set()).add(handler));
  }

  off(event: string, handler: Handler): void {
    this.handlers.get(event)?.delete(handler);
  }

  removeAllListeners(): void {
    this.handlers.clear();
  }

  emit(event: string, value?: unknown): void {
    this.handlers.get(event)?.forEach((handler) => handler(value as never));
  }
}
