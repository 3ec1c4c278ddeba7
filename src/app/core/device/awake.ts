/** Keeps the screen on until something is over, where the device allows it. */
export async function awakeUntil<T>(over: Promise<T>): Promise<T> {
  // Older browsers have no such lock.
  const lock = (navigator as Partial<Navigator>).wakeLock?.request('screen').catch(() => null);
  try {
    return await over;
  } finally {
    void lock?.then((lock) => lock?.release());
  }
}
