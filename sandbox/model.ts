/**
 * Minimal record shapes; a person may have either role, both or neither.
 */
export interface Person { customer?: {id: string}; subscriber?: {id: string} }
export interface Appointment { id: string }
