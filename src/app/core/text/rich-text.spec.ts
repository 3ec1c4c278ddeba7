import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Device } from '../device/device';
import { beginningOf, HrefToJsPipe, LinkifyPipe, Nl2brPipe } from './rich-text';

/**
 * The order matters: hrefToJs can mark only links that are already there, so it runs after linkify
 * has made them.
 */
@Component({
  imports: [HrefToJsPipe, LinkifyPipe, Nl2brPipe],
  template: `<p [innerHTML]="text() | nl2br | linkify | hrefToJs"></p>`,
})
class Note {
  readonly text = input<string | undefined>('');
}

describe('a text shown as markup', () => {
  const openLink = vi.fn();

  const show = (text: string | undefined): HTMLElement => {
    const note = TestBed.createComponent(Note);
    note.componentRef.setInput('text', text);
    note.detectChanges();
    return note.nativeElement.querySelector('p');
  };

  beforeEach(() => {
    openLink.mockReset();
    TestBed.configureTestingModule({ providers: [{ provide: Device, useValue: { openLink } }] });
  });

  // The attributes stand in the order in which they are serialised; an address with "&" has to be
  // passed in as "&amp;".
  const link = (address: string, text = address) => `<a href="${address}" rel="external" target="_blank">${text}</a>`;

  const mail = link('mailto:tom@x.com', 'tom@x.com');

  // What is expected has passed both the pipes and Angular's sanitiser: the pipes turn images into
  // their alt text and drop class and background, the sanitiser takes out style and id and puts
  // "unsafe:" before a javascript: address.
  it.each([
    [undefined, ''],
    ['one\ntwo\n\rthree', 'one<br>two<br>three'],
    ['Fish & chips < 5', 'Fish &amp; chips &lt; 5'],
    ['See https://a.example/?b=1&c=2 now', `See ${link('https://a.example/?b=1&amp;c=2')} now`],
    ['<b>Sent</b> to <a href="https://a.example">https://a.example</a>', `<b>Sent</b> to ${link('https://a.example')}`],
    ['<a href="https://b.example/a.com">a.com</a>', link('https://b.example/a.com', 'a.com (b.example)')],
    ['<a href="https://www.a.com/?from=mail">A.com</a>', link('https://www.a.com/?from=mail', 'A.com')],
    ['https://a.example/?id=7&region=us&section=2', link('https://a.example/?id=7&amp;region=us&amp;section=2')],
    ['Tom <tom@x.com>, <Zed> & <b>Sons</b> &amp; <3', `Tom &lt;${mail}&gt;, &lt;Zed&gt; &amp; <b>Sons</b> &amp; &lt;3`],
    ['1 <a half', '1 &lt;a half'],
    ['<o:p>From Outlook</o:p> <!-- 1 < 2 -->', 'From Outlook '],
    ['<script>alert(1)</script>Hi', 'Hi'],
    ['Thanks! <img src="https://a.example/seen" alt="Smile"> <video poster="https://a.example/seen"><source src="x"></video>', 'Thanks! Smile '],
    ['<table background="https://a.example/seen"><tbody><tr><td>Hi</td></tr></tbody></table>', '<table><tbody><tr><td>Hi</td></tr></tbody></table>'],
    ['<b class="dim" style="position:fixed" id="no_internet" onclick="alert(1)">Hi</b>', '<b>Hi</b>'],
    ['<a href="javascript:alert(1)">Hi</a>', link('unsafe:javascript:alert(1)', 'Hi')],
    ['<svg onload="alert(1)"></svg><iframe src="https://a.example"></iframe>Hi', 'Hi'],
    ['<form action="https://a.example"><input name="password"></form>', ''],
  ])('%j', (text, shown) => {
    // In development the sanitiser warns on the console about what it removes.
    vi.spyOn(console, 'warn').mockReturnValue();
    expect(show(text).innerHTML).toBe(shown);
  });

  // A cut that falls inside something goes back to its start: the family emoji begins at index 3,
  // so 5 leaves "123", and "12 <b" loses its open tag. The "<" before a blank begins no tag and
  // stays.
  it.each([
    ['1234567', 5, '12345'],
    ['123👨‍👩‍👧', 5, '123'],
    ['12 <b>4</b>', 5, '12 '],
    ['1 &amp; 2', 5, '1 '],
    ['1 < 2 and 3', 7, '1 < 2 a'],
  ])('%j begins within %i characters with %j', (text, length, beginning) => {
    expect(beginningOf(text, length)).toBe(beginning);
  });

  it('opens its links outside the app', () => {
    const paragraph = show('www.a.com <map><area href="https://b.example"></map>');
    // The click listener sits on the document, so a click reaches it only from an attached
    // element.
    document.body.append(paragraph);
    for (const target of paragraph.querySelectorAll('[href]')) {
      // dispatchEvent answers false once preventDefault was called, which means that the page was
      // not left.
      const stayed = !target.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
      expect(stayed).toBe(true);
    }
    expect(openLink.mock.calls).toEqual([['http://www.a.com'], ['https://b.example']]);
    paragraph.remove();
  });
});
