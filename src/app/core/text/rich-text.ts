import { DestroyRef, inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import linkifyStr from 'linkify-string';
import { find } from 'linkifyjs';
import { Device } from '../device/device';

/*
 * Texts of the server and of customers are shown as markup: bind what these pipes answer to [innerHTML],
 * whose sanitiser has the last word.
 */

type Markup = string | null | undefined;

/** "<b>" and "<o:p>" are markup; "<tom@x.example>", "<Zed>" and "< 5" are what somebody has written. */
const isTag = (name = ''): boolean =>
  /:|^svg$/i.test(name) || (/^\w+$/.test(name) && !(document.createElement(name) instanceof HTMLUnknownElement));

/** Plain text comes among the markup: what can't be meant as markup stays as it was written. */
const withPlainText = (markup: string): string =>
  markup
    .replace(/&(?!#?\w+;)/g, '&amp;')
    .replace(/<(?!!--)(?:\/?([a-z][\w:-]*)(?=>|[\s/][^<>]*>))?/gi, (start, name) => (isTag(name) ? start : start.replace('<', '&lt;')));

/** Scripts in attributes under names that say nothing: none runs, but the browser would report each as an attack. */
const withoutHandlers = (markup: string): string =>
  markup.replace(/<[a-z][^<>]*>/gi, (tag) => tag.replace(/([\s"'])(on\w+\s*=)/gi, '$1data-$2'));

/** Nothing in a template runs or loads. */
function parse(markup: Markup): HTMLTemplateElement {
  const template = document.createElement('template');
  template.innerHTML = withoutHandlers(withPlainText(markup ?? ''));
  return template;
}

/** A text as the markup that shows it as it is. */
export function markupOf(text: string): string {
  const element = document.createElement('p');
  element.textContent = text;
  return element.innerHTML;
}

export const plainText = (markup: Markup): string => parse(markup).content.textContent ?? '';

/** Where it is missing, an emoji may be cut in half. */
const signs = 'Segmenter' in Intl ? new Intl.Segmenter() : undefined;

/** The beginning of a text. What would be cut in half, such as an emoji or a tag, is left out. */
export function beginningOf(text: string, length: number): string {
  const end = signs ? signs.segment(text).containing(length)?.index : length;
  return text.slice(0, end).replace(/<\/?[a-z][^<>]*$|&#?\w*$/i, '');
}

/** Line feeds as line breaks. */
@Pipe({ name: 'nl2br' })
export class Nl2brPipe implements PipeTransform {
  transform(text: Markup): Markup {
    return text?.replace(/\n\r?/g, '<br />');
  }
}

/** Makes links of the addresses that stand in a text; links and attributes stay as they are. */
@Pipe({ name: 'linkify' })
export class LinkifyPipe implements PipeTransform {
  transform(markup: Markup): string {
    const template = parse(markup);
    const walker = document.createTreeWalker(template.content, NodeFilter.SHOW_TEXT);
    const texts: Text[] = [];
    while (walker.nextNode()) {
      texts.push(walker.currentNode as Text);
    }
    for (const text of texts.filter(({ parentElement }) => !parentElement?.closest('a'))) {
      text.replaceWith(parse(linkifyStr(text.data)).content);
    }
    return template.innerHTML;
  }
}

/** Whose an address is: a site's, or a mailbox's. */
function ownerOf(address: string): string {
  const link = document.createElement('a');
  link.href = address;
  return (link.hostname.replace(/^www\./, '') || link.pathname).toLowerCase();
}

/** Opens the links that `hrefToJs` has marked. */
@Injectable({ providedIn: 'root' })
class OutsideLinks {
  constructor() {
    const device = inject(Device);
    const open = (event: Event) => {
      const link = event.target instanceof Element && event.target.closest('[rel=external]');
      if (link) {
        event.preventDefault();
        device.openLink(link.getAttribute('href') ?? '');
      }
    };
    document.addEventListener('click', open);
    inject(DestroyRef).onDestroy(() => document.removeEventListener('click', open));
  }
}

/** Leaves formatting and links of a text, and lets the links open outside the app, never in its place. */
@Pipe({ name: 'hrefToJs' })
export class HrefToJsPipe implements PipeTransform {
  constructor() {
    inject(OutsideLinks);
  }

  transform(markup: Markup): string {
    const template = parse(markup);
    // Whatever is loaded tells a stranger when the text is read.
    for (const media of template.content.querySelectorAll('img, picture, source, audio, video, track')) {
      media.replaceWith(media.getAttribute('alt') ?? '');
    }
    for (const element of template.content.querySelectorAll('[class], [background]')) {
      // With the app's own styles a text could cover the page.
      element.removeAttribute('class');
      element.removeAttribute('background');
    }
    for (const link of template.content.querySelectorAll('[href]')) {
      const owner = ownerOf(link.getAttribute('href')!);
      // Words that are an address themselves promise to lead there.
      if (find(link.textContent).some(({ href }) => ownerOf(href) !== owner)) {
        link.append(` (${owner})`);
      }
      link.setAttribute('rel', 'external');
      link.setAttribute('target', '_blank');
    }
    return template.innerHTML;
  }
}
