/** For a start whose files did not come: there is nothing yet that the user could tap to try again. */
export function startAnewSoon(hash = location.hash): void {
  const startAnew = () => {
    location.hash = hash;
    location.reload();
  };
  setTimeout(() => (navigator.onLine ? startAnew() : addEventListener('online', startAnew, { once: true })), 2000);
}
