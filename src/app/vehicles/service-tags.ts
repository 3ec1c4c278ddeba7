import { inject, Injectable } from '@angular/core';
import { Common } from '../core/common/common';
import { Modals } from '../core/modals/modals';
import type { Visit } from './records';

/** Lets a visit of the open vehicle be labelled. */
@Injectable({ providedIn: 'root' })
export class ServiceTags {
  private readonly common = inject(Common);
  private readonly modals = inject(Modals);

  /** Answers whether its tags have changed. */
  async go_to_save_service_tag_page({ manual_service_id = '', RONumber: ronumber = '' }: Visit): Promise<boolean> {
    const { customer_id, subscriber_id, vehicle_filter } = this.common;
    const visit = { customer_id, subscriber_id, vehicle_filter, manual_service_id, ronumber };
    return (await this.modals.open(() => import('./save-service-tag.modal'), { visit })) === 'refresh_page';
  }
}
