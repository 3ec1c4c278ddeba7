/*
 * Checks how the search bar keeps words, tells when a word is enough and times its searches,
 * without drawing it. A test first calls `open`, which builds a bar with an emptied template, and
 * then calls the handlers that the template would have called. What the bar emits lands in
 * `heard`, in order. Timers are faked, so the pause after typing passes at once.
 */
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { Common } from '../common/common';
import type { SearchType } from '../common/state/lists.state';
import { SearchBar } from './search-bar';

/** The template's view of the bar. */
interface View {
  word: string;
  ready: boolean;
  typed(word: string): void;
  submit(): void;
  clear(): void;
  setType(event: { detail: { value: SearchType } }): void;
}

describe('SearchBar', () => {
  let fixture: ComponentFixture<SearchBar>;
  let bar: View;
  let heard: string[];

  const open = (live: boolean) => {
    fixture = TestBed.overrideComponent(SearchBar, { set: { template: '', imports: [] } }).createComponent(SearchBar);
    fixture.componentRef.setInput('key', 'customer_search_keyword');
    fixture.componentRef.setInput('live', live);
    heard = [];
    // The word is read at the moment of the emission, so an entry shows what would be searched for
    // then.
    fixture.componentInstance.started.subscribe(() => heard.push(`search ${bar.word}`));
    fixture.componentInstance.cleared.subscribe(() => heard.push('clear'));
    bar = fixture.componentInstance as unknown as View;
  };
  const choose = (value: SearchType) => bar.setType({ detail: { value } });

  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('keeps the word of each type', () => {
    open(false);
    bar.typed('kim');
    choose('phone');
    expect(bar.word).toBe('');
    bar.typed('614');
    choose('email_name');
    expect(bar.word).toBe('kim');
    choose('phone');
    expect(bar.word).toBe('614');
    // Each of the three switches found a word in the box, and emptying it emits `cleared`.
    expect(heard).toEqual(['clear', 'clear', 'clear']);
    expect(TestBed.inject(Common).main_scope_data.previous_customer_search_keyword_by_email_name).toBe('kim');
  });

  it('forgets an invoice number, which is looked for once', () => {
    open(false);
    choose('invoice_number');
    bar.typed('20391');
    choose('phone');
    choose('invoice_number');
    expect(bar.word).toBe('');
  });

  it('leaves the list alone when the type changes under an empty box', () => {
    open(true);
    choose('phone');
    vi.runAllTimers();
    expect(heard).toEqual([]);
  });

  // A live phone search waits for 12 characters, and 614-555-014 has only 11. In the other cases a
  // word that is more than blanks will do.
  it.each<[SearchType, boolean, string, boolean]>([
    ['email_name', true, '  ', false],
    ['email_name', true, 'k', true],
    ['phone', true, '614-555-014', false],
    ['phone', true, '614-555-0142', true],
    ['phone', false, '614', true],
  ])('with %s (live: %s), "%s" can be searched: %s', (type, live, word, ready) => {
    open(live);
    choose(type);
    bar.typed(word);
    expect(bar.ready).toBe(ready);
    vi.advanceTimersByTime(300);
    expect(heard).toEqual(live && ready ? [`search ${word}`] : []);
  });

  it('searches once for what was typed and sent off at once', () => {
    open(true);
    bar.typed('ki');
    bar.typed('kim');
    bar.submit();
    vi.runAllTimers();
    expect(heard).toEqual(['search kim']);
  });

  it('forgets a search that is still to start when the box is cleared or the page is left', () => {
    open(true);
    bar.typed('kim');
    bar.clear();
    bar.typed('lee');
    fixture.destroy();
    vi.runAllTimers();
    // Clearing drops the timer for kim but, as the bar is live, starts a search for the empty word
    // at once. The timer for lee ends with the component.
    expect(heard).toEqual(['clear', 'search ']);
  });
});
