import type { PushTarget } from '../../live/push-target';

/** The connections to the live services. They are ended, and not just forgotten, with a session. */
export const liveState = () => ({
  /** Opens what a tapped notification leads to. */
  pushCallback: null as ((target: PushTarget) => void) | null,
  /** Waits for the first page. */
  pushUrlRedirect: null as PushTarget | null,
});
