/** Keeps the screen on until something is over, where the device allows it. */
export async function awakeUntil<T>(over: Promise<T>): Promise<T> {
  let lock: Promise<WakeLockSentinel | null> | undefined;
  // The lock is gone with the app from the screen.
  const stayAwake = () => {
    if (document.visibilityState === 'visible') {
      // Older browsers have no such lock.
      lock = (navigator as Partial<Navigator>).wakeLock?.request('screen').catch(() => null);
    }
  };
  document.addEventListener('visibilitychange', stayAwake);
  stayAwake();
  try {
    return await over;
  } finally {
    document.removeEventListener('visibilitychange', stayAwake);
    void lock?.then((lock) => lock?.release());
  }
}
