import { afterNextRender, Component, ElementRef, inject, type DoCheck } from '@angular/core';
import { Common } from '../../core/common/common';
import { CallNotice } from '../../core/device/call-notice';
import { Calls } from '../../core/live/calls';
import { BackToTask } from './back-to-task';
import { CallDialer } from './call-dialer';
import { CallPanel } from './call-panel';
import { CallerLines } from './caller-lines';
import type { Caller } from './caller-pages';
import { parts } from '../../core/ui/parts';

/** Tells how high the foot is of whatever is on top: what goes on here stands over it. */
function followFoot(): void {
  const tell = (height = 0) => document.body.style.setProperty('--foot', `${height}px`);
  const sizes = new ResizeObserver(([{ target }]) => tell(target.getBoundingClientRect().height));
  const follow = () => {
    const screens = document.querySelectorAll('#mainContent > .ion-page:not(.ion-page-hidden), ion-modal:not(.closing)');
    const foot = [...screens].at(-1)?.querySelector('ion-footer');
    sizes.disconnect();
    if (foot) {
      sizes.observe(foot);
    } else {
      tell();
    }
  };
  for (const change of ['ionViewDidEnter', 'ionModalDidPresent', 'ionModalDidDismiss']) {
    // The page itself alone is told that it has come.
    document.addEventListener(change, () => setTimeout(follow), { capture: true });
  }
  follow();
}

/** The calls of the user, above whatever page is on screen. */
@Component({
  selector: 'app-twilio-dialer',
  imports: [parts, BackToTask, CallDialer, CallPanel, CallerLines],
  styleUrl: './twilio-dialer.scss',
  templateUrl: './twilio-dialer.html',
})
export class TwilioDialer implements DoCheck {
  protected readonly calls = inject(Calls);
  protected readonly common = inject(Common);
  private readonly notice = inject(CallNotice);
  private readonly reached = new WeakSet<Element>();

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Modals keep the focus to themselves, but a call can't wait until they are closed: it comes right behind them.
    const follow = () => host.parentElement?.append(host);
    afterNextRender(follow);
    document.addEventListener('ionModalDidPresent', follow);
    window.addEventListener(
      'focus',
      (event) => event.target instanceof Element && host.contains(event.target) && !event.target.closest('back-to-task') && event.stopPropagation(),
      { capture: true },
    );
    document.addEventListener('keydown', (event) => this.lead(event, host));
    followFoot();
  }

  /** The next Tab leads to a call that has begun to ring, from wherever the keyboard is but a field. */
  private lead(event: KeyboardEvent, host: HTMLElement): void {
    const isTyping = (event.target as Element).matches('input, textarea');
    const call = event.key === 'Tab' && !isTyping && [...host.querySelectorAll<HTMLElement>('.ringing')].find((one) => !this.reached.has(one));
    if (call) {
      event.preventDefault();
      this.reached.add(call);
      call.focus();
    }
  }

  /** The pages below leave room for what goes on here. */
  ngDoCheck(): void {
    const { accepted_incoming_call_data: taken, incoming_all_calls_obj: ringing, outgoing_call_obj: call } = this.common;
    const { classList } = document.body;
    const isOnCall = !!taken || !!call;
    this.notice.show(isOnCall);
    classList.toggle('ringing', !taken && ringing.length > 0);
    classList.toggle('calling', isOnCall);
    classList.toggle('task-waits', !!this.common.task_floating_back_page_url);
  }

  protected get called(): Caller {
    const { outgoing_call_customer_name: name, outgoing_call_number: from_phone, outgoing_call_custom_params: about } = this.common;
    return { name, from_phone, customer_id: about.customer_id, subscriber_id: about.subscriber_id };
  }
}
