import { inject, Injectable, NgZone } from '@angular/core';
import type { SessionReply } from '../api/records';
import { ApplicationStorage } from '../common/application-storage';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Session } from '../session/session';
import { Adapters } from './adapters.token';
import { report } from './report';
import type { VoiceAudio, VoiceCall, VoiceDevice } from './voice-service';

const unreached = "Customers' calls don't reach you here at the moment. We keep trying.";

/** How the service's codes for a token that it doesn't take begin. */
const refusals = /^(201|312)/;

/** Milliseconds between two looks at the lines. */
const beat = 5000;
/** How long the service's client has to connect by itself. */
const patience = 15_000;
/** How long calls may stay away before the user hears of it. */
const silence = 180_000;
/** Between two tries, which come ever more rarely. */
const pauses = { first: 10_000, last: 120_000 };

/** One places calls, the other one receives them; each has its own token. */
type LineName = 'outgoing' | 'incoming';

interface Line {
  name: LineName;
  ring: (call: VoiceCall) => void;
  /** Missing while the line is being opened, and when that has failed. */
  device?: VoiceDevice;
  /** What is wrong with its token. */
  token?: 'ending' | 'refused';
  /** When it was last in order, or opened. */
  seen: number;
}

/** Calls come in on a registered line only. The service may refuse to register one that just calls out. */
const isReady = ({ name, device, token }: Line) =>
  token !== 'refused' && (device?.state === 'registered' || (name === 'outgoing' && device?.state === 'registering'));

/** A new token costs a call a second of its sound, and a new line the whole call. */
const isInUse = ({ device }: Line) => !!device && (device.isBusy || device.calls.length > 0);

const needsToken = (line: Line) => !isInUse(line) && (!!line.token || (!isReady(line) && Date.now() - line.seen > patience));

/**
 * Keeps the user's two lines to the voice service open. The service's client gives up in more ways than it tells of, so
 * a line that should be ready and isn't gets new tokens, and is opened anew, until it is.
 */
@Injectable({ providedIn: 'root' })
export class VoiceDevices {
  private readonly adapters = inject(Adapters);
  private readonly common = inject(Common);
  private readonly overlays = inject(Overlays);
  private readonly session = inject(Session);
  private readonly storage = inject(ApplicationStorage);
  private readonly zone = inject(NgZone);
  private readonly lines = new Map<LineName, Line>();
  private watch: ReturnType<typeof setInterval> | undefined;
  private looked = 0;
  private nextTry = 0;
  private pause = pauses.first;
  /** For how long no call could ring. */
  private silent = 0;
  private notice: Promise<HTMLIonToastElement> | null = null;

  /** Opens a line with its stored token, in place of the one that is open. */
  async open(name: LineName, ring: (call: VoiceCall) => void = () => undefined): Promise<void> {
    const line: Line = { name, ring, seen: Date.now() };
    this.lines.get(name)?.device?.destroy();
    this.lines.set(name, line);
    this.watch ??= this.quietly(() => setInterval(() => this.look(), beat));
    try {
      const token = await this.storage.get(`twilio_${name}_call_token_key`);
      if (!token && this.lines.get(name) === line) {
        this.close(name);
      }
      const device = token && (await this.quietly(() => this.adapters.openVoiceDevice(token)));
      if (!device) {
        return;
      }
      if (this.lines.get(name) !== line) {
        device.destroy();
        return;
      }
      line.device = device;
      device.on('incoming', (call) => this.zone.run(() => ring(call)));
      device.on('tokenWillExpire', () => this.distrust(line, 'ending'));
      device.on('error', (error) => {
        report('The line reports', error);
        // It stops ringing soon, but goes on to say that it is registered.
        if (refusals.test(String(error.code))) {
          this.distrust(line, 'refused');
        }
      });
      await this.quietly(() => device.register());
    } catch (error) {
      report('There is no line', error);
    }
  }

  /** Ends the line and its calls. */
  close(name: LineName): void {
    this.lines.get(name)?.device?.destroy();
    this.lines.delete(name);
    if (!this.lines.size) {
      clearInterval(this.watch);
      this.watch = undefined;
      this.hear();
    }
  }

  async connect(params: Record<string, string>): Promise<VoiceCall> {
    if (!this.lines.get('outgoing')?.device) {
      await this.open('outgoing');
    }
    const device = this.lines.get('outgoing')?.device;
    if (!device) {
      throw new Error('There is no line to call out on.');
    }
    return this.quietly(() => device.connect({ params }));
  }

  /** The sound of the open lines. */
  get audio(): VoiceAudio[] {
    return (['outgoing', 'incoming'] as const).flatMap((name) => this.lines.get(name)?.device?.audio ?? []);
  }

  promptForMicrophoneAccess(): Promise<boolean> {
    return this.adapters.promptForMicrophoneAccess();
  }

  /** The service measures the sound many times a second, which must not redraw the page each time. */
  quietly<T>(step: () => T): T {
    return this.zone.runOutsideAngular(step);
  }

  /** Every refresh of the session brings new tokens, which are stored by then. */
  renewTokens(reply: SessionReply): void {
    for (const line of [...this.lines.values()]) {
      const token = reply[`twilio_${line.name}_call_token`];
      if (needsToken(line) && isReady(line) && token) {
        line.token = undefined;
        line.device!.updateToken(token);
      } else if (needsToken(line)) {
        void this.open(line.name, line.ring);
      }
    }
  }

  private distrust(line: Line, token: 'ending' | 'refused'): void {
    line.token = token;
    this.look();
  }

  private look(): void {
    const now = Date.now();
    const lines = [...this.lines.values()];
    lines.filter(isReady).forEach((line) => (line.seen = now));
    if (!lines.some(needsToken)) {
      if (now > this.nextTry + pauses.last) {
        this.pause = pauses.first;
      }
    } else if (this.common.is_internet_available && now >= this.nextTry) {
      this.nextTry = now + this.pause;
      this.pause = Math.min(2 * this.pause, pauses.last);
      this.zone.run(() => void this.session.get_logged_in_user_data());
    }

    const incoming = this.lines.get('incoming');
    if (!incoming || isReady(incoming)) {
      this.hear();
    } else if (this.common.is_internet_available && !isInUse(incoming)) {
      // A computer that slept has not tried for all that time.
      this.silent += Math.min(now - this.looked, 2 * beat);
      if (this.silent > silence) {
        this.notice ??= this.zone.run(() => this.overlays.toast(unreached, 'error'));
      }
    }
    this.looked = now;
  }

  /** Calls ring again, or nobody waits for them any more. */
  private hear(): void {
    this.silent = 0;
    void this.notice?.then((toast) => toast.dismiss());
    this.notice = null;
  }
}
