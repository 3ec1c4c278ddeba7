// Sends three taps through the document and expects two openings.
it('opens the notification that launched an iPhone’s app once, however often its web view starts', async () => {
  // The plugin looks for its shell as soon as it is loaded.
  Object.assign(window, { cordova: { exec: () => undefined } });
  // A mark left here would make the first launch look like a repeat.
  sessionStorage.clear();
  const { phonePush } = await import('./phone-push');
  const opened = vi.fn();
  phonePush.start({ opened, arrived: () => undefined });
  const tap = (notification: object) =>
    document.dispatchEvent(Object.assign(new Event('push-notification'), { notification }));
  tap({ userdata: 1, onStart: true, ios: {} });
  tap({ userdata: 1, onStart: true, ios: {} });
  tap({ userdata: 2, ios: {} });
  // The second launch is dropped; the last tap has no `onStart`, so it passes.
  expect(opened.mock.calls).toEqual([[1], [2]]);
});
