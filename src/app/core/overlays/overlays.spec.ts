/*
 * Checks that a question is dropped once its page has gone, and that button handlers run inside
 * Angular's zone. Each test replaces `kit`, so no real overlay is made, and a new
 * `current_page_params` object counts as a change of page.
 */
import { NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Common } from '../common/common';
import type { Kit } from './kit';
import { Overlays, type Question } from './overlays';

it('asks nothing on a page that it is not about, and keeps no question there waiting', async () => {
  const overlays = TestBed.inject(Overlays);
  const create = vi.fn().mockResolvedValue({ querySelector: () => null, present: () => undefined, onDidDismiss: () => Promise.resolve({ role: 'confirm' }) });
  let come!: (kit: Kit) => void;
  // The kit is held back until `come` is called, so the page changes while `ask` still waits for
  // it.
  vi.spyOn(overlays, 'kit').mockReturnValue(new Promise((resolve) => (come = resolve)));
  const answer = overlays.ask({ message: 'Are you sure you want to delete this scheduled appointment?' });
  TestBed.inject(Common).current_page_params = {};
  come({ alerts: { create } } as unknown as Kit);
  expect(await answer).toBe(false);
  expect(create).not.toHaveBeenCalled();

  // This one never settles, so `isComing` is never reset; only the change of page lets the next
  // `ask` through.
  void overlays.ask(new Promise<Question>(() => undefined));
  TestBed.inject(Common).current_page_params = {};
  expect(await overlays.ask({ message: 'Do you want to Exit App?' })).toBe(true);
});

it('draws what follows on a button, from wherever the kit calls', async () => {
  const overlays = TestBed.inject(Overlays);
  const create = vi.fn(async (_: { buttons: { handler(): void }[] }) => ({ present: () => undefined, querySelector: () => null }));
  vi.spyOn(overlays, 'kit').mockResolvedValue({ sheets: { create }, alerts: { create } } as unknown as Kit);
  const drawn: boolean[] = [];
  const does = () => void drawn.push(NgZone.isInAngularZone());
  await overlays.choose([{ text: 'Search Related Items', does }]);
  await overlays.alert({}, [{ text: 'Check Profile', handler: does }]);
  // These calls start outside the zone, so only the wrapping by `seen` can make both entries true.
  create.mock.calls.forEach(([{ buttons }]) => buttons[0].handler());
  expect(drawn).toEqual([true, true]);
});
