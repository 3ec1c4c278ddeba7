/*
 * Answers one guest call with the settings the client starts from: times of day, model years,
 * colours, icons and print styles. The lists and the icon are built once as the module loads, so
 * the years move on only after a restart.
 */
import type { BasicInfo } from '../../src/app/core/api/records';
import { guestArea } from '../http/area';

/**
 * Sixty quarter hours from 6:00 AM to 8:45 PM. For i = 27 the hour is 6 + 6 = 12 and the minutes
 * are 3 * 15 = 45. As 12 % 12 is 0, the fallback to 12 is what makes it 12:45 PM.
 */
const quarters = Array.from({ length: 60 }, (_, i) => {
  const hour = 6 + Math.floor(i / 4);
  return `${hour % 12 || 12}:${String((i % 4) * 15).padStart(2, '0')} ${hour < 12 ? 'AM' : 'PM'}`;
});

/** From next year's models back. */
const years = Array.from({ length: 40 }, (_, ago) => String(new Date().getFullYear() + 1 - ago)).map((year) => ({
  value: year,
  display: year,
}));

/**
 * The encoding is needed because a bare # in the colours would start a fragment and cut the data
 * URL short.
 */
const mark =
  'data:image/svg+xml,' +
  encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24">
      <rect width="24" height="24" rx="5" fill="#1d4f91"/><path d="M6 7h12v3h-4.5v8h-3v-8H6z" fill="#fff"/>
    </svg>`,
  );

/** For paper: a coupon and the shop, one below the other, framed to be cut out. */
const printStyles = `
  body { font: 16px/1.4 sans-serif; }
  .card-print, .card-info { display: block; max-width: 640px; margin: 0 auto 16px; padding: 16px; border: 2px dashed #888; }
  .card-print .offer, .card-info { display: flex; gap: 16px; }
  .card-info { border-style: solid; }
  h2, p { margin: 0; }
  h2 { font-size: 32px; }
  small { white-space: pre-line; }
  a { color: inherit; text-decoration: none; }
`;

export const appData = guestArea({
  getBasicDetails: () => {
    // In print_css spaces travel as plus signs. A real plus has already become %2B by then, so the
    // two can't be confused when it is decoded.
    const basic_info: BasicInfo = {
      android_app_status: 'connected',
      iphone_app_status: 'connected',
      css_info: '',
      print_css: encodeURIComponent(printStyles).replaceAll('%20', '+'),
      read_more_character_limit: '160',
      app_msg_fade_time: '4000',
      chrome_settings_url: 'https://www.trellisor.example/help/notifications-chrome',
      firefox_settings_url: 'https://www.trellisor.example/help/notifications-firefox',
      safari_settings_url: 'https://www.trellisor.example/help/notifications-safari',
      pie_chart_barColor: '#f26a0a',
      pie_chart_scaleColor: '#e3dfda',
      pie_chart_trackColor: '#e3dfda',
      reminder_time_array: quarters,
      vehicle_year_list: years,
      tekmetric_icon_url: mark,
      tekmetric_image_url: mark,
    };
    return { basic_info };
  },
});
