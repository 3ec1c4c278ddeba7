import { inject, Injectable, NgZone } from '@angular/core';
import { Adapters } from './adapters.token';
import { report } from './report';
import { Link } from './link';
import type { VoiceAudio, VoiceCall, VoiceDevice } from './voice-service';

const unreached = "Customers' calls don't reach you here at the moment. We keep trying.";
const unheard = 'Calls ring without a sound here until you tap this page once.';

/** How the service's codes for a token that it doesn't take begin. */
const refusals = /^(201|312)/;

/** Milliseconds that the service's client has to connect by itself, and that a user who has just come has for his first tap. */
const patience = { connect: 15_000, tap: 10_000 };

/** One line places calls, the other one receives them; each has its own token. */
class VoiceLine extends Link<VoiceDevice> {
  private readonly adapters = inject(Adapters);
  private readonly zone = inject(NgZone);
  readonly rest = 120_000;
  private isRefused = false;
  /** What happens with a call that comes in. */
  ring: (call: VoiceCall) => void = () => undefined;

  constructor(readonly token: 'twilio_outgoing_call_token' | 'twilio_incoming_call_token') {
    super();
  }

  /** Calls come in on a registered line only. The service may refuse to register one that just calls out. */
  get isUp(): boolean {
    const state = this.client?.state;
    const isThere = state === 'registered' || (state === 'registering' && this.token === 'twilio_outgoing_call_token');
    return this.isInUse || (isThere && !this.isRefused);
  }

  protected isLost(waited: number): boolean {
    return this.isRefused || waited > patience.connect;
  }

  private get isInUse(): boolean {
    return !!this.client && (this.client.isBusy || this.client.calls.length > 0);
  }

  /** A new token costs a call a second of its sound, and a new line the whole call. */
  override get needsToken(): boolean {
    return !this.isInUse && super.needsToken;
  }

  complaint(isLong: boolean): string {
    if (this.token === 'twilio_outgoing_call_token') {
      return '';
    }
    const isMute = this.isSilent && Date.now() - this.since > patience.tap;
    return isLong ? unreached : isMute ? unheard : '';
  }

  /** Has to come with a tap, at least once. What rings already is heard from then on. */
  unmute(): void {
    if (this.isSilent) {
      this.client?.sound?.resume().then(
        () => this.changed(),
        () => undefined,
      );
    }
  }

  /** Before the first tap its sound is "suspended"; on iPhones it is "interrupted" after the screen was off. */
  private get isSilent(): boolean {
    return (this.client?.sound?.state ?? 'running') !== 'running';
  }

  protected create(token: string): Promise<VoiceDevice> {
    return this.quietly(() => this.adapters.openVoiceDevice(token));
  }

  protected follow(device: VoiceDevice): void {
    this.isRefused = false;
    device.on('incoming', (call) => this.zone.run(() => this.ring(call)));
    device.on('tokenWillExpire', () => this.expire());
    device.on('error', (error) => {
      report('The line reports', error);
      // It stops ringing soon, but goes on to say that it is registered.
      if (refusals.test(String(error.code))) {
        this.isRefused = true;
        this.changed();
      }
    });
    this.quietly(() => device.register()).catch((error) => report('The line is not registered', error));
  }

  protected end(device: VoiceDevice): void {
    device.destroy();
  }

  /** The service measures the sound many times a second, which must not redraw the page each time. */
  quietly<T>(step: () => T): T {
    return this.zone.runOutsideAngular(step);
  }
}

/** The user's two lines to the voice service. */
@Injectable({ providedIn: 'root' })
export class VoiceDevices {
  private readonly adapters = inject(Adapters);
  readonly outgoing = new VoiceLine('twilio_outgoing_call_token');
  readonly incoming = new VoiceLine('twilio_incoming_call_token');

  constructor() {
    // Browsers let a page make no sound before a tap; after a restart of the computer, nobody has tapped it yet.
    // Who comes back to a page that he has tapped before needs no tap again.
    const unmute = () => this.incoming.unmute();
    this.incoming.quietly(() => ['click', 'keydown', 'visibilitychange'].forEach((sign) => addEventListener(sign, unmute, { capture: true })));
  }

  async connect(params: Record<string, string>): Promise<VoiceCall> {
    if (!this.outgoing.client) {
      await this.outgoing.start();
    }
    const device = this.outgoing.client;
    if (!device) {
      throw new Error('There is no line to call out on.');
    }
    return this.outgoing.quietly(() => device.connect({ params }));
  }

  /** The sound of the open lines. */
  get audio(): VoiceAudio[] {
    return [this.outgoing, this.incoming].flatMap(({ client }) => client?.audio ?? []);
  }

  promptForMicrophoneAccess(): Promise<boolean> {
    return this.adapters.promptForMicrophoneAccess();
  }
}
