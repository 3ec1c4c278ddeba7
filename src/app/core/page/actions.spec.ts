import { TestBed } from '@angular/core/testing';
import { Api, type RequestOptions } from '../api/api';
import type { Reply } from '../api/records';
import { Common } from '../common/common';
import { Overlays } from '../overlays/overlays';
import { Actions, type Deed } from './actions';

describe('a deed whose answer comes when the user has gone on', () => {
  it.each<[string, Partial<Deed<Reply>>, boolean]>([
    ['ends unseen', {}, false],
    ['is told when it outlives its page', { outlives: true }, true],
    ['is not told when it is about somebody else by then', { outlives: true, wanted: () => false }, false],
  ])('%s', async (_, deed, told) => {
    const toast = vi.fn();
    const done = vi.fn();
    let isWanted;
    const request = async (_endpoint: string, _data: object, { wanted }: RequestOptions<Reply>) => {
      common.current_page_params = {};
      isWanted = wanted!();
      return { status: 'success', message: 'Saved.' };
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: Api, useValue: { request } },
        { provide: Overlays, useValue: { show_toast_success_error_msg: toast } },
      ],
    });
    const common = TestBed.inject(Common);
    await TestBed.inject(Actions).do({ endpoint: 'save', data: {}, done, ...deed });
    expect([isWanted, !!toast.mock.calls.length, !!done.mock.calls.length]).toEqual([told, told, told]);
  });
});
