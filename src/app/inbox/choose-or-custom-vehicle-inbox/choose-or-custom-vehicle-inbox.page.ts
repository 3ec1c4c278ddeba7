/*
 * Sets the vehicle of a reply draft, either picked from lists or typed in, as the page's query
 * says. The inputs are bound straight to the draft, so their values are there before saving;
 * saving adds the joined name and the way it was chosen. Saving and going back both end in the
 * editing of the reply.
 */
import { Component } from '@angular/core';
import { EditFrame } from '../../core/page/edit-frame';
import { ChooseVehicle } from '../../core/vehicle/choose-vehicle';
import { TypeVehicle } from '../../core/vehicle/type-vehicle';
import { appointmentReply, quoteReply, type ReplyKind } from '../replies/reply-kinds';
import { ReplyPage } from '../replies/reply-page';

/** Says which vehicle an answer is about: one from the lists, or any other. */
@Component({
  selector: 'app-choose-or-custom-vehicle-inbox',
  imports: [ChooseVehicle, EditFrame, TypeVehicle],
  template: `
    <edit-frame
      [title]="kind.title"
      [heading]="isCustom ? 'Enter Custom Vehicle' : 'Choose vehicle'"
      [lack]="chosen.every(isGiven) ? '' : 'Please enter year, make and model.'"
      (left)="back()"
      (saved)="choose()"
    >
      @if (isCustom) {
        <type-vehicle [(year)]="draft.custom_year" [(make)]="draft.custom_make" [(model)]="draft.custom_model" />
      } @else {
        <choose-vehicle [(year)]="draft.year" [(make)]="draft.make" [(model)]="draft.model" />
      }
    </edit-frame>
  `,
})
export class ChooseOrCustomVehicleInboxPage extends ReplyPage {
  protected readonly isGiven = (text: string) => !!text;

  /**
   * Decided by the draft, as this page serves both kinds of reply. Anything but 'quote_reply'
   * counts as an appointment.
   */
  override get kind(): ReplyKind {
    return this.draft.reply_type === 'quote_reply' ? quoteReply : appointmentReply;
  }

  protected get isCustom(): boolean {
    return this.query['type'] === 'custom_vehicle';
  }

  /**
   * The order matters: choose joins these three into the name of the vehicle.
   */
  protected get chosen(): string[] {
    const { custom_year, custom_make, custom_model, year, make, model } = this.draft;
    return this.isCustom ? [custom_year, custom_make, custom_model] : [year, make, model];
  }

  protected override back(): void {
    this.edit();
  }

  protected choose(): void {
    // The three fields of the other way are emptied, so that the draft never holds two vehicles
    // after saving. The joined name is worked out before anything is assigned.
    Object.assign(this.draft, {
      vehicle_option: this.isCustom ? 'custom_vehicle' : 'choose_vehicle',
      ymm: this.chosen.join(' '),
      ...(this.isCustom ? { year: '', make: '', model: '' } : { custom_year: '', custom_make: '', custom_model: '' }),
    });
    this.edit();
  }
}
