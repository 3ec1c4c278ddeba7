/** One call, placed or received. */
export interface VoiceCall {
  /** What the server tells of a caller, by name. */
  readonly customParameters: ReadonlyMap<string, string>;
  /** The voice service's own facts; `From` is the caller's number. */
  readonly parameters: Readonly<Record<string, string>>;
  /** "pending" while a call that comes in rings. */
  status(): string;
  /** "transportClose": the connection to the service is lost; who still rings can't be answered any more, and a call may go on. */
  on(event: 'accept' | 'transportClose' | 'reconnected' | CallEnd, handler: () => void): unknown;
  on(event: 'error', handler: (error: Error) => void): unknown;
  isMuted(): boolean;
  mute(on: boolean): void;
  sendDigits(keys: string): void;
  accept(): void;
  /** Does nothing once the call no longer rings. */
  reject(): void;
  disconnect(): void;
}

/** "cancel": the caller gave up before an answer. */
export type CallEnd = 'disconnect' | 'reject' | 'cancel';

/** The outputs that one kind of sound goes to. */
interface SoundOutputs {
  get(): ReadonlySet<{ deviceId: string }>;
  set(deviceId: string): Promise<void>;
  test(): Promise<unknown>;
}

export interface VoiceAudio {
  readonly availableOutputDevices: ReadonlyMap<string, { deviceId: string; label: string }>;
  readonly ringtoneDevices: SoundOutputs;
  readonly speakerDevices: SoundOutputs;
}

/** A line to the voice service, for one user. */
export interface VoiceDevice {
  /** Missing where the browser doesn't let a page choose. */
  readonly audio?: VoiceAudio | null;
  /** What plays the ringing: "running" unless the browser keeps the page silent. */
  readonly sound?: Pick<AudioContext, 'state' | 'resume'>;
  /** "registered" once calls can come in; also when its token was refused since. */
  readonly state: string;
  /** A call goes on. */
  readonly isBusy: boolean;
  /** Those that ring. */
  readonly calls: readonly unknown[];
  on(event: 'incoming', handler: (call: VoiceCall) => void): unknown;
  on(event: 'tokenWillExpire', handler: () => void): unknown;
  on(event: 'error', handler: (error: Error & { code?: number }) => void): unknown;
  register(): Promise<void>;
  /** Fails while another call of this device is active. */
  connect(call: { params: Record<string, string> }): Promise<VoiceCall>;
  updateToken(token: string): void;
  /** Ends its calls, too. */
  destroy(): void;
}

export type OpenVoiceDevice = (token: string) => Promise<VoiceDevice>;
