import { Directive, type OnInit } from '@angular/core';
import { Modal } from '../../../core/modals/modal';
import type { EntryFlow } from './entry-flow';

/** Writes an appointment over the page that it was asked for on. */
@Directive()
export abstract class EntryModal extends Modal implements OnInit {
  protected abstract readonly flow: EntryFlow;

  ngOnInit(): void {
    this.flow.start();
  }

  protected override holdsWork(): boolean {
    return this.flow.holdsWork;
  }
}
