import { inject, Injectable } from '@angular/core';
import { Modals } from '../core/modals/modals';
import type { ServiceIds } from './service-source';

/** Lets a visit be labelled. */
@Injectable({ providedIn: 'root' })
export class ServiceTags {
  private readonly modals = inject(Modals);

  /** Answers whether its tags have changed. */
  async go_to_save_service_tag_page(visit: ServiceIds): Promise<boolean> {
    return (await this.modals.open(() => import('./save-service-tag.modal'), { visit })) === 'refresh_page';
  }
}
