/*
 * Drives a save through the offered choices with a real flow and draft, while preview, sending and
 * overlays are faked. Each test taps a choice and then looks at what was handed on for sending, or
 * at the step the flow was led to. The draft is shared by flow and tests, so changing it between
 * two saves changes what the next one does.
 */
import { TestBed } from '@angular/core/testing';
import { Common } from '../common/common';
import { newInvoiceDraft } from '../common/state/drafts.state';
import { Messages } from '../messages/messages';
import { Overlays, type MenuEntry } from '../overlays/overlays';
import { Actions } from '../page/actions';
import { Flow } from './flow';
import { Saver } from './saver';

type Draft = ReturnType<typeof newInvoiceDraft>;

class TestFlow extends Flow<'whom' | 'which' | 'review', Draft> {
  override readonly title = 'New Invoice';
  /**
   * Two stops, so that mending shows the step directly; with the review alone it would be opened
   * as a jump.
   */
  protected override readonly way = [{ step: 'whom' as const }, { step: 'review' as const }];
  protected override readonly contactSteps = { customer: 'whom', choice: 'which' } as const;
  override show = vi.fn();
  override lacks = vi.fn(() => '');
  protected override leave(): void {}
}

describe('Saver', () => {
  const preview = vi.fn(async (_: { about?: object }) => ({ email_message_subject: 'Hi Rosa', email_message_content: '', sms_content: '' }));
  interface Sent {
    data: object;
    on: Record<string, (reply: { status: string }) => void>;
  }
  const sent = vi.fn(async (_: Sent) => false);
  let taps: MenuEntry[];
  let draft: Draft;
  let flow: TestFlow;

  beforeEach(() => {
    vi.clearAllMocks();
    // The fake `choose` opens nothing and keeps the entries, for `save` to tap one by its text.
    const overlays = { choose: (entries: MenuEntry[]) => (taps = entries), show_toast_success_error_msg: vi.fn(), unsay: vi.fn() };
    TestBed.configureTestingModule({
      providers: [
        { provide: Messages, useValue: { preview } },
        { provide: Actions, useValue: { do: sent } },
        { provide: Overlays, useValue: overlays },
      ],
    });
    draft = TestBed.inject(Common).CreateInvoiceData;
    Object.assign(draft, newInvoiceDraft(), { b_name: 'Rosa', b_cell_phone: '614-555-0187' });
    flow = TestBed.runInInjectionContext(() => new TestFlow(draft));
  });

  const save = async (text: string) => {
    TestBed.inject(Saver).offer(
      [
        { text: 'Add', action: 'add_only' },
        { text: 'Add and send', action: 'add_n_send' },
      ],
      {
        flow,
        name: 'This invoice',
        endpoint: 'create_invoice',
        data: () => ({ amount: draft.amount }),
        template: () => ({ endpoint: 'get_invoice_template_data', data: {} }),
        done: () => undefined,
        forget: () => undefined,
      },
    );
    taps.find((entry) => entry.text === text)!.does!();
    // `does` returns no promise to wait for, so a timer lets the pending promise steps run first.
    await new Promise((resolve) => setTimeout(resolve));
    return sent.mock.lastCall?.[0] as Sent;
  };

  it('sends what was written also with a plain save after a refusal, but to nobody else', async () => {
    await save('Add and send');
    expect((await save('Add')).data).toMatchObject({ action_type: 'add_only', email_message_subject: 'Hi Rosa' });
    // The texts are kept for one entry, subscriber and customer together. Another `customer_id`
    // makes a new `about` object, so the plain save goes out with an empty subject.
    draft.customer_id = '8';
    expect((await save('Add')).data).toMatchObject({ email_message_subject: '' });
    await save('Add and send');
    // A plain save asks for no preview, so the two calls are those of "Add and send", before and
    // after the change of customer.
    const [first, second] = preview.mock.calls.map(([plan]) => plan.about);
    expect(first).not.toBe(second);
  });

  it('saves nothing that has come to lack something since the choice was offered', async () => {
    flow.lacks.mockReturnValue('Please Enter Email');
    await save('Add');
    expect(sent).not.toHaveBeenCalled();
  });

  it('leads to where a refused number can be changed', async () => {
    const { on } = await save('Add');
    on['cellphone_invalid']({ status: 'cellphone_invalid' });
    expect(flow.show).toHaveBeenLastCalledWith('whom');
    // The same handler now leads elsewhere, since the list is read when the refusal comes: empty
    // leads to `whom`, one entry to `which`.
    draft.phone_list_array = [{ phone: '614-555-0187', phone_type: 'cell', phone_value: '1' }];
    on['cellphone_invalid']({ status: 'cellphone_invalid' });
    expect(flow.show).toHaveBeenLastCalledWith('which');
  });
});
