import type { ChatClient } from '../chat-service';

/** What the client of earlier releases has stored in the window. */
function forgetConversations(): void {
  try {
    Object.keys(sessionStorage)
      .filter((key) => key.includes('::'))
      .forEach((key) => sessionStorage.removeItem(key));
  } catch {
    // Site data may be blocked.
  }
}

export async function connectChat(token: string): Promise<ChatClient> {
  // It comes as CommonJS, with everything under `default`.
  const { default: conversations } = await import('@twilio/conversations');
  forgetConversations();
  // Stored, the names and numbers of customers would outlast the session.
  return new conversations.Client(token, { logLevel: 'error', Sync: { enableSessionStorage: false } });
}
