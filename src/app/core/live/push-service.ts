export interface PushEvents {
  /** The user opened a notification that carries this. */
  opened(data: unknown): void;
  /** A notification came while the app runs. */
  arrived(): void;
}

/** Push on a phone, by the plugin that its app carries. */
export interface PhonePush {
  start(events: PushEvents): void;
  /** Answers the push token. */
  register(): Promise<string>;
  /** Notifications gather instead of replacing one another, and leave the screen dark. */
  gatherQuietly(): void;
  /** Whether the system lets notifications through. */
  isAllowed(): Promise<boolean>;
  tags(): Promise<Record<string, unknown>>;
  setBadge(count: number): void;
  clear(): void;
}

/** Push in a browser. */
export interface BrowserPush {
  /** What the push service knows this browser by. */
  id(): Promise<string>;
  isSubscribed(): Promise<boolean>;
  /** "default" until the user has answered the browser's question. */
  permission(): NotificationPermission;
  /** Asks that question when it has no answer. */
  subscribe(): Promise<void>;
}

export interface BrowserPushEvents extends PushEvents {
  /** The user let notifications through, or refused them. */
  subscribed(on: boolean): void;
}

/** Answers once the service is ready; null where there is no web push. */
export type OpenBrowserPush = (events: BrowserPushEvents) => Promise<BrowserPush | null>;
