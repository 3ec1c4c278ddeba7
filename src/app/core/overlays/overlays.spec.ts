import { TestBed } from '@angular/core/testing';
import { Common } from '../common/common';
import type { Kit } from './kit';
import { Overlays } from './overlays';

it('asks nothing on a page that it is not about', async () => {
  const overlays = TestBed.inject(Overlays);
  const create = vi.fn();
  let come!: (kit: Kit) => void;
  vi.spyOn(overlays, 'kit').mockReturnValue(new Promise((resolve) => (come = resolve)));
  const answer = overlays.ask({ message: 'Are you sure you want to delete this scheduled appointment?' });
  TestBed.inject(Common).current_page_params = {};
  come({ alerts: { create } } as unknown as Kit);
  expect(await answer).toBe(false);
  expect(create).not.toHaveBeenCalled();
});
