const key = 'started_anew_for';

/** What outlives a reload; nothing where site data is blocked. */
function memory(): Storage | null {
  try {
    return sessionStorage;
  } catch {
    return null;
  }
}

/** The first page is there: the next trouble is a new one. */
export const startedWell = (): void => memory()?.removeItem(key);

/** For a start whose files did not come: there is nothing yet that the user could tap to try again. */
export function startAnewSoon(hash = location.hash): void {
  const startAnew = () => {
    // A page whose files are missing for good must not keep the user from all others.
    const page = hash.split('?')[0];
    const kept = memory();
    const again = !kept || kept.getItem(key) === page;
    kept?.setItem(key, again ? '' : page);
    location.hash = again ? '' : hash;
    location.reload();
  };
  setTimeout(() => (navigator.onLine ? startAnew() : addEventListener('online', startAnew, { once: true })), 2000);
}
