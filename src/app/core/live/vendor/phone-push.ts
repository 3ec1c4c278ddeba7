/*
 * Wraps the Cordova plugin's callbacks as the app's `PhonePush`. Taps and arrivals come as events
 * on the document, and `start` listens for both before it tells the plugin that the device is
 * ready, so what is handed over from then on is heard.
 */
import plugin from 'pushwoosh-cordova-plugin';
import { constant } from '../../constant';
import type { PhonePush } from '../push-service';

interface PushEvent extends Event {
  /** `onStart` when it launched the app; `ios` holds what an iPhone got. */
  notification: { userdata?: unknown; onStart?: boolean; ios?: unknown };
}

const launched = 'launch_notification_opened';

/** An iPhone hands over what launched the app each time its web view starts anew. */
function isRepeated({ onStart, ios }: PushEvent['notification']): boolean {
  // Other taps pass without setting the mark.
  if (!onStart || !ios) {
    return false;
  }
  // Read before it is set: the first launch finds nothing and is opened, and later ones in the
  // same web session find "1".
  const isRepeated = !!sessionStorage.getItem(launched);
  sessionStorage.setItem(launched, '1');
  return isRepeated;
}

export const phonePush: PhonePush = {
  start({ opened, arrived }) {
    document.addEventListener('push-notification', (event) => {
      const { notification } = event as PushEvent;
      if (!isRepeated(notification)) {
        opened(notification.userdata);
      }
    });
    document.addEventListener('push-receive', (event) => {
      // A notification that launched the app doesn't count as an arrival.
      if (!(event as PushEvent).notification.onStart) {
        arrived();
      }
    });
    // Each system reads what it needs of these.
    plugin.onDeviceReady({
      appid: constant.PUSHWOOSH_APP_ID,
      projectid: constant.GOOGLE_PROJECT_NUMBER,
      serviceName: '',
    });
  },
  register: () =>
    new Promise((resolve, reject) => plugin.registerDevice(({ pushToken }) => resolve(pushToken), reject)),
  gatherQuietly() {
    plugin.setMultiNotificationMode();
    plugin.setLightScreenOnNotification(false);
  },
  // Doesn't reject: if the status can't be read, the answer is false.
  isAllowed: () =>
    new Promise((resolve) =>
      plugin.getRemoteNotificationStatus(
        ({ enabled }) => resolve(Number(enabled) === 1),
        () => resolve(false),
      ),
    ),
  tags: () => new Promise((resolve, reject) => plugin.getTags(resolve, reject)),
  setBadge: (count) => plugin.setApplicationIconBadgeNumber(count),
  clear() {
    plugin.clearNotificationCenter();
    plugin.clearLocalNotification();
    plugin.cancelAllLocalNotifications();
  },
};
