import { DestroyRef, Directive, inject, type InputSignal, type Type } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { Modals } from './modals';

/** How a modal lies over the page; by default it covers it. */
export interface ModalLook {
  /** What one without a head is called. */
  name?: string;
  /** Makes it a sheet that can be pulled down. Where it rests, as shares of the height; it opens at the first. */
  stops?: number[];
  /** How it comes and goes, if not as others do. */
  motion?: Pick<ModalOptions, 'enterAnimation' | 'leaveAnimation'>;
  /** Can't be pulled away. */
  firm?: boolean;
  /** Stays when pages close what the last one left open. */
  lasting?: boolean;
}

/** The usual sheet: the page looks out above it. */
export const sheet: ModalLook = { stops: [0.96] };

/**
 * What is opened over a page with `Modals.open`: the default export of its file. Its signal inputs are what the opener
 * hands over, those that may be left out being `input<T>()`. `Result` is what it closes with, if it does anything.
 */
@Directive()
export abstract class Modal<Result = never> {
  static readonly look: ModalLook = {};

  private readonly modals = inject(Modals);
  private readonly element = inject(IonModalToken);
  /** What was begun here has nobody to show it to any more. */
  protected isClosed = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.isClosed = true));
    this.modals.work.set(this.element, { isOpen: () => this.holdsWork(), mayLeave: () => this.mayLeave() });
  }

  /** Something is being written here that would go with the modal: whoever leads elsewhere asks first. */
  protected holdsWork(): boolean {
    return false;
  }

  /** Whether its cross, a key, a swipe or the phone's back button may close it. */
  protected mayLeave(): boolean | Promise<boolean> {
    return !this.holdsWork() || this.modals.mayDrop();
  }

  /** Closes at the tap of a button, which is seen to react first. */
  protected close(result?: Result): Promise<void> {
    return this.modals.close(this.element, result);
  }
}

/** A file with a modal in it, loaded on demand. */
export type ModalFile<M> = () => Promise<{ default: Type<M> & { readonly look: ModalLook } }>;

export type ResultOf<M> = M extends Modal<infer Result> ? Result : never;

type ValueOf<Input> = Input extends InputSignal<infer Value> ? Value : never;
type Inputs<M> = { [Name in keyof M as M[Name] extends InputSignal<ValueOf<M[Name]>> ? Name : never]: ValueOf<M[Name]> };

/** What may be undefined may be left out. */
type Given<T> = { [Name in keyof T as undefined extends T[Name] ? Name : never]?: T[Name] } & {
  [Name in keyof T as undefined extends T[Name] ? never : Name]: T[Name];
};

/** What the opener hands over, if there is anything, and a look other than the modal's own. */
export type Handed<M> = object extends Given<Inputs<M>>
  ? [inputs?: Given<Inputs<M>>, look?: ModalLook]
  : [inputs: Given<Inputs<M>>, look?: ModalLook];
