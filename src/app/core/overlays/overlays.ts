import { inject, Injectable, Injector, NgZone } from '@angular/core';
import type { AlertButton } from '@ionic/angular';
import { Common } from '../common/common';
import { samePage } from '../common/same-page';
import type { Kit } from './kit';

/** One entry of a menu or sheet. */
export interface MenuEntry<T = void> {
  text: string;
  /** Left out when this says no. */
  when?: boolean | ((subject: T) => boolean);
  does?: (subject: T) => void;
}

/** A piece of a message, shown as written and never read as markup. */
export interface MessagePart {
  text: string;
  /** The address of a picture that says the text. */
  picture?: string;
  /** The style classes of a sign before the text. */
  icon?: string;
  /** A heading or caption has lines of its own. */
  style?: 'bold' | 'danger' | 'heading' | 'caption';
}

/** The actions that apply. */
export const offered = <T>(actions: MenuEntry<T>[], subject: T): MenuEntry<T>[] =>
  actions.filter(({ when = true }) => (typeof when === 'function' ? when(subject) : when));

export interface Question {
  header?: string;
  message?: string | MessagePart[];
  no?: string;
  yes?: string;
}

/** Asked before something that happens to somebody and is not easily mended. */
export const warning = (who: string, text: string): Question => ({
  header: 'Are you sure?',
  message: [
    { text: who && `${who}\n`, style: 'bold' },
    { text: 'WARNING:', style: 'danger', icon: 'fas fa-exclamation-triangle' },
    { text: ` ${text}` },
  ],
  no: 'Cancel',
  yes: "Yes, I'm Sure",
});

/** The kit leaves the page shut off when an overlay closes while another one still fades away. */
function reachPage(): void {
  if (!document.querySelector('ion-loading, ion-modal, ion-alert, ion-action-sheet, ion-popover')) {
    document.querySelector('ion-router-outlet')?.removeAttribute('aria-hidden');
    document.body.classList.remove('backdrop-no-scroll');
  }
}

/** What was pressed names what it opens. */
function pressed(): string | undefined {
  const control = document.activeElement?.closest<HTMLElement>('a, button, ion-button, ion-fab-button, ion-item, tap-row');
  // The kit hands the label of a button on to what is inside.
  return control?.ariaLabel || control?.shadowRoot?.querySelector('[aria-label]')?.ariaLabel || control?.innerText;
}

function written({ text, style, picture, icon }: MessagePart): Node {
  if (picture) {
    return Object.assign(new Image(), { src: picture, alt: text });
  }
  if (!style && !icon) {
    return document.createTextNode(text);
  }
  const element = Object.assign(document.createElement('b'), { className: style ?? '' });
  if (icon) {
    element.append(Object.assign(document.createElement('i'), { className: icon, ariaHidden: 'true' }));
  }
  element.append(text);
  return element;
}

/** Shows progress, results and questions over whatever page is on screen. */
@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly common = inject(Common);
  private readonly injector = inject(Injector);
  private readonly zone = inject(NgZone);
  private loading: Promise<HTMLIonLoadingElement> | null = null;
  private told?: Promise<HTMLIonToastElement>;
  private lastToast: Promise<unknown> = Promise.resolve();
  /** A question or sheet is on its way to the page on screen; a second tap comes before it is there. */
  private isComing = () => false;

  constructor() {
    for (const kind of ['Loading', 'Modal', 'Alert', 'ActionSheet', 'Popover']) {
      document.addEventListener(`ion${kind}DidDismiss`, () => setTimeout(reachPage));
    }
  }

  /** The kit's overlays, loaded with the first use or as soon as the first page is there. */
  async kit(): Promise<Kit> {
    return this.injector.get((await import('./kit')).Kit);
  }

  /** A wait covers the screen, or is about to. */
  get isWaiting(): boolean {
    return !!this.loading;
  }

  showLoading(message?: string): Promise<HTMLIonLoadingElement> {
    return (this.loading ??= this.kit().then(async ({ loadings }) => {
      const loading = await loadings.create({ message, htmlAttributes: { 'aria-label': 'Please wait' } });
      await loading.present();
      return loading;
    }));
  }

  /** Who began to wait on an earlier page leaves what covers this one. */
  hideLoading(loading = this.loading): void {
    if (loading === this.loading) {
      this.loading = null;
    }
    void loading?.then((element) => element.dismiss());
  }

  /** Offers a way out of a wait that takes long, by a tap or the back button. Answers once the user has taken it. */
  async left(loading: Promise<HTMLIonLoadingElement>): Promise<void> {
    const element = await loading;
    const offer = setTimeout(() => Object.assign(element, { message: 'Tap to stop waiting.', backdropDismiss: true }), 5000);
    const { role } = await element.onWillDismiss();
    clearTimeout(offer);
    return role === 'backdrop' ? undefined : new Promise(() => undefined);
  }

  show_toast_success_error_msg({ message, status }: { message?: string; status: 'success' | 'error' }): void {
    if (message) {
      this.told = this.toast(message, status, Number(this.common.basic_info.app_msg_fade_time) || 2000);
    }
  }

  /** Says what is on its way already. Whoever taps again while that covers the screen has only tapped twice. */
  sayUnderWay(message: string): void {
    if (!this.isWaiting) {
      this.show_toast_success_error_msg({ message, status: 'error' });
    }
  }

  /** Takes the last message away, as it no longer holds. */
  unsay(): void {
    void this.told?.then((toast) => toast.dismiss());
  }

  /** Stays until it is closed when no duration is given. Several lie one below the other. */
  toast(message: string, cssClass: 'success' | 'error', duration?: number): Promise<HTMLIonToastElement> {
    // Where the next one goes is known once this one is there.
    const present = async () => (await this.kit()).say({ message, cssClass, duration });
    const toast = this.lastToast.then(present, present);
    this.lastToast = toast;
    return toast;
  }

  show_alert(message: string): void {
    void this.alert({ message }, [{ text: 'Ok' }]);
  }

  async alert(
    { message, ...texts }: { header?: string; subHeader?: string; message?: string | MessagePart[]; cssClass?: string },
    buttons: AlertButton[],
  ): Promise<HTMLIonAlertElement> {
    const { alerts } = await this.kit();
    const parts = typeof message === 'string' ? [{ text: message }] : (message ?? []);
    const alert = await alerts.create({ ...texts, message: parts.map(({ text }) => text).join(''), buttons: buttons.map(this.seen) });
    const text = alert.querySelector('.alert-message');
    text?.replaceChildren(...parts.map(written));
    if (text && !texts.header && !texts.subHeader) {
      alert.querySelector('.alert-wrapper')?.setAttribute('aria-labelledby', text.id);
    }
    await alert.present();
    return alert;
  }

  /** Asks, and answers whether the user agreed. A question may have to be put together first, and turn out to be needless. */
  async ask(question: Question | Promise<Question | null>): Promise<boolean> {
    return !!(await this.decide(question, 'cancel'));
  }

  /** Asks where both answers do something; answers nothing when the user gives none. */
  async decide(question: Question | Promise<Question | null>, refuse = 'refuse'): Promise<boolean | undefined> {
    if (this.isComing()) {
      return undefined;
    }
    const alert = await this.prepare(question, (_kit, { header, message, no = 'No', yes = 'Yes' }) =>
      this.alert({ header, message, cssClass: 'question' }, [
        { text: no, role: refuse },
        { text: yes, role: 'confirm' },
      ]),
    );
    const role = (await alert?.onDidDismiss())?.role;
    return role === 'confirm' || (role === refuse ? false : undefined);
  }

  /** Ends a select's open choice as its own Cancel does; answers whether there was one. */
  cancelChoice(): boolean {
    const cancel = document.querySelector<HTMLElement>('.select-alert .alert-button-role-cancel');
    cancel?.click();
    return !!cancel;
  }

  /** Closes the menu and takes back what a page has asked: over the next one, the answer would seem to be about that. */
  withdraw(): void {
    this.hideLoading();
    this.cancelChoice();
    void document.querySelector('ion-menu')?.close();
    for (const overlay of document.querySelectorAll<HTMLIonAlertElement>('ion-action-sheet, .question')) {
      void overlay.dismiss();
    }
  }

  /** Offers the actions that apply, and to cancel; one runs once the sheet has begun to close. */
  async choose(actions: MenuEntry[], header?: string, subHeader?: string): Promise<void> {
    if (this.isComing()) {
      return;
    }
    let isChosen = false;
    // Answers nothing: the sheet would stay open until a promise is settled.
    const once = (does?: () => void) => (): void => {
      // The buttons can still be tapped while the sheet closes.
      if (!isChosen) {
        isChosen = true;
        does?.();
      }
    };
    const buttons = [
      ...offered<void>(actions, undefined).map(({ text, does }) => ({ text, handler: once(does) })),
      { text: 'Cancel', role: 'cancel', handler: once() },
    ].map(this.seen);
    const htmlAttributes = header ? {} : { 'aria-label': pressed() || 'Actions' };
    const sheet = await this.prepare(buttons, ({ sheets }) => sheets.create({ header, subHeader, buttons, htmlAttributes }));
    await sheet?.present();
  }

  /** The kit calls from wherever it happens to be; what follows, and the page that this opens, must be drawn. */
  private readonly seen = <B extends AlertButton>(button: B): B => {
    const { handler } = button;
    return handler ? { ...button, handler: (value: unknown) => this.zone.run(() => handler(value)) } : button;
  };

  /** Makes a question or sheet, unless the page that it is about has gone while the kit or what it says was loading. */
  private async prepare<What, T>(what: What | Promise<What | null>, make: (kit: Kit, what: What) => Promise<T>): Promise<T | null> {
    const stillHere = (this.isComing = samePage(this.common));
    try {
      const [kit, ready] = await Promise.all([this.kit(), what]);
      await this.common.leaving;
      return ready && stillHere() ? await make(kit, ready) : null;
    } finally {
      if (this.isComing === stillHere) {
        this.isComing = () => false;
      }
    }
  }
}
