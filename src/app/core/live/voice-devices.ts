import { inject, Injectable, NgZone } from '@angular/core';
import { Api } from '../api/api';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Session } from '../session/session';
import { Adapters } from './adapters.token';
import { report } from './report';
import type { VoiceAudio, VoiceCall, VoiceDevice } from './voice-service';

/** How the service calls it. */
const tokenExpired = 20104;

/** One places calls, the other one receives them; each has its own token. */
type Line = 'outgoing' | 'incoming';

/** Keeps the user's two lines to the voice service open. */
@Injectable({ providedIn: 'root' })
export class VoiceDevices {
  private readonly api = inject(Api);
  private readonly adapters = inject(Adapters);
  private readonly session = inject(Session);
  private readonly storage = inject(ApplicationStorage);
  private readonly zone = inject(NgZone);
  private readonly devices: { [line in Line]?: VoiceDevice } = {};
  /** Lines that need a new token: theirs runs out, or was refused after a long time without a connection. */
  private readonly expiring = new Set<Line>();
  /** Lines that could not be opened, and who hears their calls. */
  private readonly missing = new Map<Line, (call: VoiceCall) => void>();

  /** Opens a line with its stored token, in place of the one that is open. */
  async open(line: Line, ring: (call: VoiceCall) => void = () => undefined): Promise<void> {
    const session = this.api.session;
    this.close(line);
    try {
      const token = await this.storage.get(`twilio_${line}_call_token_key`);
      const device = token && (await this.quietly(() => this.adapters.openVoiceDevice(token)));
      if (!device) {
        return;
      }
      if (session !== this.api.session) {
        device.destroy();
        return;
      }
      // Another one may have been quicker.
      this.close(line);
      this.devices[line] = device;
      device.on('incoming', (call) => this.zone.run(() => ring(call)));
      let renewed = 0;
      const renew = () => {
        renewed = Date.now();
        this.expiring.add(line);
        this.zone.run(() => void this.session.get_logged_in_user_data());
      };
      device.on('tokenWillExpire', renew);
      device.on('error', (error) => {
        report('The line reports', error);
        this.expiring.add(line);
        // A computer that slept has missed the warning, and no call would ring until the next page.
        if (error.code === tokenExpired && Date.now() - renewed > 60_000) {
          renew();
        }
      });
      await this.quietly(() => device.register());
    } catch (error) {
      report('There is no line', error);
      if (session === this.api.session && !this.devices[line]) {
        this.missing.set(line, ring);
      }
    }
  }

  /** Ends the line and its calls. */
  close(line: Line): void {
    this.devices[line]?.destroy();
    delete this.devices[line];
    this.expiring.delete(line);
    this.missing.delete(line);
  }

  async connect(params: Record<string, string>): Promise<VoiceCall> {
    if (this.missing.has('outgoing')) {
      await this.open('outgoing');
    }
    const { outgoing } = this.devices;
    if (!outgoing) {
      throw new Error('There is no line to call out on.');
    }
    return this.quietly(() => outgoing.connect({ params }));
  }

  /** The sound of the open lines. */
  get audio(): VoiceAudio[] {
    return [this.devices.outgoing, this.devices.incoming].flatMap((device) => device?.audio ?? []);
  }

  promptForMicrophoneAccess(): Promise<boolean> {
    return this.adapters.promptForMicrophoneAccess();
  }

  /** The service measures the sound many times a second, which must not redraw the page each time. */
  quietly<T>(step: () => T): T {
    return this.zone.runOutsideAngular(step);
  }

  /** Every refresh of the session brings new tokens, and another try for what could not be opened. */
  renewTokens(reply: SessionReply): void {
    for (const [line, ring] of [...this.missing]) {
      void this.open(line, ring);
    }
    // A line without a connection says at once that it still needs one.
    for (const line of [...this.expiring]) {
      const token = reply[`twilio_${line}_call_token`];
      if (token) {
        this.expiring.delete(line);
        this.devices[line]?.updateToken(token);
        // A line that was given up opens again; one that is open refuses.
        this.quietly(() => this.devices[line]?.register().catch(() => undefined));
      }
    }
  }
}
