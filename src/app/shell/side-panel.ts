/*
 * Shows a column of links next to the app: outside addresses open in a new tab, and three everyday
 * jobs appear only while there is a token. Those three are real links with a hash address, yet a
 * plain click is taken from the browser and handed to Navigation.
 */
import { Component, inject } from '@angular/core';
import { Common } from '../core/common/common';
import { constant } from '../core/constant';
import { Navigation } from '../core/navigation/navigation';
import type { TargetName } from '../core/navigation/targets';

/** Quick links beside the app in wide windows. */
@Component({
  selector: 'side-panel',
  template: `
    <aside id="trellisor_bar" aria-label="Quick links">
      <a [href]="constant.ZENTOVAR_URL" target="_blank" rel="noopener"><img src="assets/imgs/logo-on-black.svg" alt="Trellisor" /></a>
      @if (common.main_scope_data.token) {
        <nav id="index_private_links" aria-label="Everyday jobs">
          <a href="#/customers" (click)="leave($event)">SEARCH CUSTOMERS</a>
          <a href="#/create-chat" (click)="leave($event)">SEND TEXT MESSAGE</a>
          <a href="#/create-invoice-basic-detail" (click)="leave($event)">SEND PAYMENT REQUEST</a>
        </nav>
      }
      <footer>
        <a [href]="constant.support_url" target="_blank" rel="noopener">Request Support</a>
        <a [href]="constant.training_url" target="_blank" rel="noopener">Training Center</a>
        <a [href]="constant.ZENTOVAR_URL + '/login'" target="_blank" rel="noopener">admin panel login</a>
      </footer>
    </aside>
  `,
})
export class SidePanel {
  protected readonly common = inject(Common);
  protected readonly constant = constant;
  private readonly nav = inject(Navigation);

  protected leave(event: MouseEvent): void {
    // With one of these keys held, the browser opens the link in a tab or window of its own, which
    // leaves the page here untouched.
    if (event.ctrlKey || event.metaKey || event.shiftKey) {
      return;
    }
    // Otherwise the browser would change the hash by itself, past the guarded navigation below.
    event.preventDefault();
    // The element that carries the handler, whatever was hit inside it. Its hash "#/customers"
    // becomes "customers" once two characters are cut off. The cast checks nothing, so each such
    // href in the template must name a real target.
    const { hash } = event.currentTarget as HTMLAnchorElement;
    void this.nav.go(hash.slice(2) as TargetName, {}, { guarded: true });
  }
}
