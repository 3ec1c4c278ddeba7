import type { ChatClient } from '../chat-service';

export async function connectChat(token: string): Promise<ChatClient> {
  // It comes as CommonJS, with everything under `default`.
  const { default: conversations } = await import('@twilio/conversations');
  return new conversations.Client(token, { logLevel: 'error' });
}
