import { inject, Injectable } from '@angular/core';
import { Api } from '../../core/api/api';
import { ApplicationStorage } from '../../core/common/application-storage';
import { Common } from '../../core/common/common';
import { Events } from '../../core/common/events';
import { PushOpener } from '../../core/live/push-opener';
import type { PushTarget } from '../../core/live/push-target';
import { Modals } from '../../core/modals/modals';
import { Overlays } from '../../core/overlays/overlays';

/** Pages on which something is being written. */
const guarded = new Set([
  'CreateApptBasicDetailPage',
  'CreateApptCommuPreferencePage',
  'CreateApptVehicleOptionsPage',
  'CreateApptSymptomsPage',
  'CreateApptServicesPage',
  'CreateApptDatetimePage',
  'CreateApptLastReviewPage',
  'ApptChooseVehiclePage',
  'ApptCustomVehiclePage',
  'EditManualScheduleBasicDetailPage',
  'EditManualScheduleCommuPreferencePage',
  'EditManualScheduleVehicleOptionsPage',
  'EditManualScheduleSymptomsPage',
  'EditManualScheduleServicesPage',
  'EditManualScheduleReviewPage',
  'EditTolvaneScheduleBasicDetailPage',
  'EditTolvaneScheduleCommuPreferencePage',
  'EditTolvaneScheduleReviewPage',
  'TolvaneScheduleVehiclePage',
  'ApptActionWithSendMsgPage',
  'AppointmentReplyPage',
  'InboxQuestionReplyPage',
  'InboxQuoteReplyPage',
  'QuestionReplyPreviewPage',
  'QuoteReplyPreviewPage',
  'ChooseOrCustomVehicleInboxPage',
  'CreateInvoiceBasicDetailPage',
  'CreateInvoiceSearchCustomerPage',
  'CreateInvoiceCommuPreferencePage',
  'CreateInvoiceStep2Page',
  'EditInvoiceStep1Page',
  'EditInvoiceCommuPrefPage',
  'EditInvoiceStep2Page',
  'InvoiceResendStep1Page',
  'InvoiceResendCommuPrefPage',
  'InvoiceResendStep3Page',
]);

/** Opens the page of a tapped notification, and asks first when that would end somebody's work. */
@Injectable({ providedIn: 'root' })
export class PushTaps {
  private readonly api = inject(Api);
  private readonly common = inject(Common);
  private readonly storage = inject(ApplicationStorage);
  private readonly events = inject(Events);
  private readonly modals = inject(Modals);
  private readonly overlays = inject(Overlays);
  private readonly opener = inject(PushOpener);
  /** The notification that the open question is about: the one tapped last. */
  private asked: PushTarget | null = null;

  async pushCallback(target: PushTarget): Promise<void> {
    if (!(await this.storage.get('TOKEN_KEY'))) {
      return;
    }
    this.events.publish('FAB_Button::Close');
    if (!this.common.openModelArray.length && !guarded.has(this.common.current_page_name)) {
      await this.opener.open(target);
      return;
    }
    const alreadyAsking = this.asked;
    this.asked = target;
    if (alreadyAsking) {
      return;
    }
    const session = this.api.session;
    const leave = await this.overlays.ask({
      message: 'Are you sure you want to leave this current page? *Unsaved changes will be lost',
      no: 'No, Stay On This Page',
      yes: 'Yes, Navigate to Message',
    });
    const chosen = this.asked;
    this.asked = null;
    if (leave && session === this.api.session) {
      this.modals.hide_open_model();
      await this.opener.open(chosen);
    }
  }
}
