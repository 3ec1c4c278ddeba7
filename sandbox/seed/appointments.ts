import type { Appointment } from '../model';
import type { Shop } from '../world';
import type { ShopSeed } from './shops';
export const seedAppointments = (_shop: Shop, _seed: ShopSeed): Appointment[] => [];
