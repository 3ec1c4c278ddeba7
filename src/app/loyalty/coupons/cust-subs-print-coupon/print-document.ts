import { stylesOf } from '../../../core/device/device';

const oneLine = (text: string) => text.replace(/\s*[\r\n]+\s*/g, ' ');

/** What goes on paper: the cards as they are on screen, in the styles that the server has for them. */
export function printDocument(cards: string, print_css = ''): string {
  // Nothing in the styles ends them early.
  const styles = (stylesOf(print_css) ?? '').replaceAll('</', '<\\/');
  return oneLine(`
    <html xmlns="http://www.w3.org/1999/xhtml">
      <head>
        <meta http-equiv="Content-Type" content="text/html; charset=utf-8" />
        <title>Print Coupon</title>
        <style type="text/css">${styles}</style>
      </head>
      <body class="print-view"><ion-app class="ios">${cards}</ion-app></body>
    </html>
  `).trim();
}
