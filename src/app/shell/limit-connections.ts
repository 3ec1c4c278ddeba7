import { environment } from '../../environments/environment';

/** Adds to the page's policy whom the app may send requests to. Links and pictures still lead anywhere. */
export function limitConnections(): void {
  const { api_base_url, chat_urls, voice_urls, push_urls } = environment;
  const own = ["'self'", 'capacitor://localhost', 'data:', 'blob:', new URL(api_base_url, location.href).origin];
  const policy = document.createElement('meta');
  policy.httpEquiv = 'Content-Security-Policy';
  policy.content = `connect-src ${[...own, ...chat_urls, ...voice_urls, ...push_urls].join(' ')}`;
  document.head.append(policy);
}
