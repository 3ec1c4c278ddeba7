import { constant } from '../constant';

/** The path of an opened link; a link of the app's own scheme has the path "trellisor". */
export function _getRealPath(url: string): string {
  const [, scheme = '', rest = ''] = /^([^:]*):(.*)$/s.exec(url.trim()) ?? [];
  if (scheme !== constant.custom_scheme) {
    return '';
  }
  return rest.split(/[?#]/)[0].replace('//', '').replace(/^\//, '').replace(/\/$/, '');
}

/** A query value as it is written, not decoded; null when the key isn't there. */
export function get_url_params(key: string, address: string): string | null {
  const at = address.replaceAll('?', '&').indexOf(`&${key}=`);
  return at < 0 ? null : address.slice(at + key.length + 2).split(/[&#]/)[0];
}

/** The value that was written; one that nobody has encoded stays as it is. */
export function decoded(value: string): string {
  try {
    return decodeURIComponent(value);
  } catch {
    return value;
  }
}
