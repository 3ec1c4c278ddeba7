import { promisifyRequest } from 'idb-keyval';

/** Takes away what notifications have left in this browser: on the screen, and in the store of the push client's worker. */
export async function forgetNotifications(): Promise<void> {
  const worker = await navigator.serviceWorker?.getRegistration();
  (await worker?.getNotifications())?.forEach((notification) => notification.close());

  const open = indexedDB.open('PUSHWOOSH_SDK_STORE');
  // Without a store there is nothing to forget, and the client wants to make its own.
  open.onupgradeneeded = () => open.transaction?.abort();
  const database = await promisifyRequest(open).catch(() => null);
  if (!database) {
    return;
  }
  const transaction = database.transaction([...database.objectStoreNames], 'readwrite');
  for (const name of database.objectStoreNames) {
    const store = transaction.objectStore(name);
    // Only this one says how the browser is known, beside the tap that is still to be told of.
    if (name === 'keyValue') {
      store.delete('params.delayedEvent');
    } else {
      store.clear();
    }
  }
  database.close();
}
