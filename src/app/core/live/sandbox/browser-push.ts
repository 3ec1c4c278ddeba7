import type { BrowserPush, BrowserPushEvents } from '../push-service';
import { SandboxSocket } from './socket';

const key = 'sandbox_device';

export async function openBrowserPush({ opened, arrived, subscribed }: BrowserPushEvents): Promise<BrowserPush> {
  const known = localStorage.getItem(key);
  const device = known ?? crypto.randomUUID();
  let isSubscribed = !!known;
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
    isSubscribed: async () => isSubscribed,
    permission: () => 'default',
    subscribe: async () => {
      isSubscribed = true;
      subscribed(true);
      // Who leaves before the server has heard of this device subscribes anew: nobody would reach him by it.
      setTimeout(() => localStorage.setItem(key, device), 1000);
    },
  };
}
