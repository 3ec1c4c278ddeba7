/** Query parameters as the address carries them. */
export type Query = Record<string, string>;
