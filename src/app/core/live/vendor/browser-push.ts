import { Pushwoosh } from 'web-push-notifications';
import { constant } from '../../constant';
import { wait } from '../../wait';
import type { BrowserPush, BrowserPushEvents } from '../push-service';

interface Notification {
  customData?: unknown;
}

/** What the app uses of the client. */
export type PushClient = Pick<
  Pushwoosh,
  'addEventHandler' | 'driver' | 'getHWID' | 'isAvailableNotifications' | 'isSubscribed' | 'push' | 'subscribe'
>;

export async function openBrowserPush(
  { opened, arrived, subscribed }: BrowserPushEvents,
  push: PushClient = new Pushwoosh(),
): Promise<BrowserPush | null> {
  if (!push.isAvailableNotifications()) {
    return null;
  }
  push.addEventHandler('open-notification', async ({ notification }) => {
    if (await isBroughtToFront()) {
      opened((notification as Notification).customData);
    }
  });
  push.addEventHandler('receive-push', arrived);
  await start(push);
  // From here on, these tell what the user decides: while it starts, the client subscribes or not as it needs.
  // "unsubscribe" never does: it is how the client deals with a subscription that has failed.
  push.addEventHandler('subscribe', () => subscribed(true));
  push.addEventHandler('permission-denied', () => subscribed(false));
  // Safari has no driver without an id of its own.
  return push.driver
    ? {
        id: () => push.getHWID(),
        isSubscribed: () => push.isSubscribed(),
        permission: () => push.driver.getPermission(),
        subscribe: () => push.subscribe(),
      }
    : null;
}

/** A client that can't reach its service gives up without a word, so it starts again, ever more rarely. */
function start(push: PushClient): Promise<void> {
  return new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout>;
    const attempt = (pause: number) => {
      timer = setTimeout(() => attempt(2 * pause), pause);
      push.push([
        'init',
        {
          // "debug" would print tokens.
          logLevel: 'error',
          applicationCode: constant.PUSHWOOSH_APP_ID,
          safariWebsitePushID: constant.WEBSITE_PUSH_ID,
          autoSubscribe: false,
          subscribeWidget: { enable: false },
          serviceWorkerUrl: `service-worker.js?v=${Date.now()}`,
        },
      ]);
    };
    push.push(() => {
      clearTimeout(timer);
      resolve();
    });
    attempt(60_000);
  });
}

/** Every open tab hears of the tap, but only one is shown for it. */
async function isBroughtToFront(): Promise<boolean> {
  await wait(300);
  return (
    document.hasFocus() ||
    Promise.race([
      new Promise<true>((resolve) => addEventListener('focus', () => resolve(true), { once: true })),
      wait(5000).then(() => false),
    ])
  );
}
