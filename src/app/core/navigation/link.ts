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
  const start = [`?${key}=`, `&${key}=`]
    .map((name) => ({ at: address.indexOf(name), after: address.indexOf(name) + name.length }))
    .filter(({ at }) => at >= 0)
    .sort((a, b) => a.at - b.at)[0];
  return start ? address.slice(start.after).split(/[&#]/)[0] : null;
}
