import { Pushwoosh } from 'web-push-notifications';
import { constant } from '../../constant';
import { wait } from '../../wait';
import type { BrowserPush, BrowserPushEvents } from '../push-service';

interface Notification {
  customData?: unknown;
}

export function openBrowserPush({ opened, arrived, subscribed }: BrowserPushEvents): Promise<BrowserPush> {
  const push = new Pushwoosh();
  push.addEventHandler('open-notification', async ({ notification }) => {
    if (await isBroughtToFront()) {
      opened((notification as Notification).customData);
    }
  });
  push.addEventHandler('receive-push', arrived);
  // Each start says "permission-granted" anew, which would switch on again what the user has switched off.
  push.addEventHandler('subscribe', () => subscribed(true));
  push.addEventHandler('unsubscribe', () => subscribed(false));
  push.addEventHandler('permission-denied', () => subscribed(false));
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
  return new Promise((resolve) =>
    push.push(() =>
      resolve({
        id: () => push.getHWID(),
        isSubscribed: () => push.isSubscribed(),
        subscribe: () => push.subscribe(),
      }),
    ),
  );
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
