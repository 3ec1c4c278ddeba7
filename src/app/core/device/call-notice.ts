import { inject, Injectable } from '@angular/core';
import { wait } from '../wait';
import { Device } from './device';

const notificationChannelId = 'calls';

/** Android silences the microphone of an app whose screen is off, unless a notice says that it is in use. */
@Injectable({ providedIn: 'root' })
export class CallNotice {
  private readonly device = inject(Device);
  private isShown = false;
  private latest: Promise<unknown> = Promise.resolve();

  show(isShown: boolean): void {
    if (this.device.type === 'android' && isShown !== this.isShown) {
      this.isShown = isShown;
      this.latest = this.latest.then(isShown ? begin : end).catch(() => undefined);
    }
  }
}

const plugin = () => import('@capawesome-team/capacitor-android-foreground-service');

async function begin(): Promise<void> {
  const { ForegroundService, Importance, ServiceType } = await plugin();
  await ForegroundService.createNotificationChannel({ id: notificationChannelId, name: 'Calls', importance: Importance.Low });
  await ForegroundService.startForegroundService({
    id: 1,
    notificationChannelId,
    title: 'Trellisor',
    body: 'You are on a call.',
    smallIcon: 'ic_notification',
    serviceType: ServiceType.Microphone,
  });
  // Android closes an app that takes such a notice back before it is there.
  await wait(1000);
}

async function end(): Promise<void> {
  await (await plugin()).ForegroundService.stopForegroundService();
}
