import type { BrowserPush, BrowserPushEvents } from '../push-service';
import { SandboxSocket } from './socket';

const key = 'sandbox_device';

export async function openBrowserPush({ opened, arrived, subscribed }: BrowserPushEvents): Promise<BrowserPush> {
  const known = localStorage.getItem(key);
  const device = known ?? crypto.randomUUID();
  new SandboxSocket({ kind: 'connect', device }, (message) => {
    if (message.kind === 'push') {
      if (message.tapped) {
        opened(message.data);
      } else {
        arrived();
      }
    }
  });
  return {
    id: async () => device,
    isSubscribed: async () => !!localStorage.getItem(key),
    permission: () => 'default',
    subscribe: async () => {
      localStorage.setItem(key, device);
      subscribed(true);
    },
  };
}
