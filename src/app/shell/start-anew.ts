/** For a start whose files did not come: there is nothing yet that the user could tap to try again. */
export function startAnewSoon(hash = location.hash): void {
  const startAnew = () => {
    // A page whose files are missing for good must not keep the user from all others.
    const page = hash.split('?')[0];
    const again = sessionStorage.getItem('started_anew_for') === page;
    sessionStorage.setItem('started_anew_for', again ? '' : page);
    location.hash = again ? '' : hash;
    location.reload();
  };
  setTimeout(() => (navigator.onLine ? startAnew() : addEventListener('online', startAnew, { once: true })), 2000);
}
