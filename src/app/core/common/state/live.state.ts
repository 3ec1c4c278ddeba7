import type { ChatClient } from '../../live/chat-service';
import type { PushTarget } from '../../live/push-target';

/** The connections to the live services. They are ended, and not just forgotten, with a session. */
export const liveState = () => ({
  chatClient: false as ChatClient | false,
  isInitializedChat: false,
  processingChat: false,
  /** "connected", "disconnected" and so on; "denied" after an error, empty without a client. */
  normal_chat_connection_state: '',

  public_chatClient: false as ChatClient | false,
  public_isInitializedChat: false,
  public_processingChat: false,
  public_chat_connection_state: '',

  /** Opens what a tapped notification leads to. */
  pushCallback: null as ((target: PushTarget) => void) | null,
  /** Waits for the first page. */
  pushUrlRedirect: null as PushTarget | null,
});
