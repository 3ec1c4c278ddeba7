/*
 * Checks that a chosen sound output reaches both lines, and neither when the microphone is
 * refused. Each fake line keeps its own choice, starting at "1", so the test can read them apart.
 */
import { TestBed } from '@angular/core/testing';
import { CallAudio } from './call-audio';
import { VoiceDevices } from './voice-devices';

const line = () => {
  let chosen = '1';
  // Ringtone and speaker share this object, so within one fake line a choice for either shows in
  // both.
  const outputs = {
    get: () => new Set([{ deviceId: chosen }]),
    set: async (id: string) => void (chosen = id),
    test: vi.fn(async () => undefined),
  };
  // The entry without an id is what a browser lists before permission; `outputs` has to leave it
  // out.
  const devices = new Map(['', '1', '2'].map((deviceId) => [deviceId, { deviceId, label: `Output ${deviceId}` }]));
  return { availableOutputDevices: devices, ringtoneDevices: outputs, speakerDevices: outputs };
};

it.each([
  [true, ['2', '2']],
  [false, ['1', '1']],
])('with the microphone allowed: %s, both lines ring on %j', async (allowed, expected) => {
  const audio = [line(), line()];
  const devices = { audio, promptForMicrophoneAccess: async () => allowed };
  TestBed.configureTestingModule({ providers: [{ provide: VoiceDevices, useValue: devices }] });
  const sound = TestBed.inject(CallAudio);
  expect(sound.outputs).toEqual([{ id: '1', label: 'Output 1' }, { id: '2', label: 'Output 2' }]);
  await sound.select('ringtone', '2');
  expect(audio.map(({ ringtoneDevices }) => [...ringtoneDevices.get()][0].deviceId)).toEqual(expected);
});
