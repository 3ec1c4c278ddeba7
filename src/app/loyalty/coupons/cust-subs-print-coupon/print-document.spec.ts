/*
 * Checks that printDocument folds line breaks into spaces and lets no closing tag in the styles
 * end them early.
 */
import { printDocument } from './print-document';

it('prints the cards on one line, in styles that stay styles', () => {
  // Spaces travel as a plus here, while the plus in 1+1 is encoded as %2B and has to come back as
  // a plus.
  const css = encodeURIComponent('a { content: "1+1" }\n</style><script>').replaceAll('%20', '+');
  expect(printDocument('<p>Not with\nother offers.</p>', css)).toMatch(
    /<style type="text\/css">a \{ content: "1\+1" \} <\\\/style><script><\/style>.*<ion-app class="ios"><p>Not with other offers\.<\/p><\/ion-app>/,
  );
  for (const none of [undefined, '100%']) {
    expect(printDocument('<p>Free</p>', none)).toContain('<style type="text/css"></style>');
  }
});
