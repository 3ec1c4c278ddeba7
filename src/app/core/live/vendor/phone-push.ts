import plugin from 'pushwoosh-cordova-plugin';
import { constant } from '../../constant';
import type { PhonePush } from '../push-service';

interface PushEvent extends Event {
  notification: { userdata?: unknown; onStart?: boolean };
}

export const phonePush: PhonePush = {
  start({ opened, arrived }) {
    document.addEventListener('push-notification', (event) => opened((event as PushEvent).notification.userdata));
    document.addEventListener('push-receive', (event) => {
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
