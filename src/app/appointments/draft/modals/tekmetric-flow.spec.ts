/*
 * Leads one draft through the Tekmetric steps, with a server that answers null, and checks the
 * step reached and the title made from customer and vehicle. Test and flow share the draft of
 * Common, so whatever is assigned to it is what the next call judges.
 */
import { TestBed } from '@angular/core/testing';
import { Api } from '../../../core/api/api';
import { Common } from '../../../core/common/common';
import { NewTekmetricEntry } from './create-new-tekmetric-appointment.modal';
import { TekmetricCustomer } from './tekmetric-customer';

it('names in the title whom the appointment is for by now, and his vehicle', () => {
  TestBed.configureTestingModule({
    providers: [NewTekmetricEntry, TekmetricCustomer, { provide: Api, useValue: { request: async () => null } }],
  });
  const flow = TestBed.inject(NewTekmetricEntry);
  const draft = TestBed.inject(Common).ApptScheduleData;
  Object.assign(draft, {
    cust_subs_data: { cust_name: 'Rosa', customer_id: '7' },
    contact_method: 'none',
    search_vehicle: 'cust_1_7',
    search_vehicle_display: '2019/Ford/F-150',
    already_added_common_symptom_tag: [{ id: '1', name: 'Noise' }],
    already_added_popular_service_tag: [{ id: '2', tag_name: 'Brakes' }],
    appt_date: '2099-01-05',
    appt_time: '9:00 AM',
    my_location: 'stay_with_vehicle',
  });
  flow.next('create_appt_datetime');
  flow.next('appt_title_description_step');
  expect([flow.page_step(), draft.appt_title]).toEqual(['create_appt_last_review', "Rosa's 2019 Ford F-150"]);

  flow.edit('create_appt_basic_detail');
  // With ymm emptied the vehicle is lacking again, so this step leads on to the vehicle instead of
  // back to the review.
  Object.assign(draft, { cust_subs_data: { cust_name: 'Tom', customer_id: '8' }, search_vehicle: '', search_vehicle_display: '', ymm: '' });
  flow.next('create_appt_basic_detail');
  expect(flow.page_step()).toBe('create_appt_vehicle_options');
  // The empty year drops out: '/Honda/Civic' becomes 'Honda Civic', and the title made for Rosa
  // gives way to Tom's.
  Object.assign(draft, { search_vehicle: 'cust_2_8', search_vehicle_display: '/Honda/Civic' });
  flow.next('create_appt_vehicle_options');
  expect([flow.page_step(), draft.appt_title, draft.ymm]).toEqual(['create_appt_last_review', "Tom's Honda Civic", 'Honda Civic']);
});
