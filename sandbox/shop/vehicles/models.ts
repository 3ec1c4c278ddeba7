/** What the shops of the sandbox see most. */
export const models: Record<string, string[]> = {
  Chevrolet: ['Equinox', 'Malibu', 'Tahoe'],
  Ford: ['Escape', 'Explorer', 'F-150'],
  Honda: ['Accord', 'CR-V', 'Odyssey'],
  Hyundai: ['Elantra', 'Santa Fe'],
  Jeep: ['Grand Cherokee', 'Wrangler'],
  Nissan: ['Altima', 'Rogue'],
  Subaru: ['Forester', 'Outback'],
  Toyota: ['Camry', 'Corolla', 'Highlander', 'Tacoma'],
};

/** What can be picked, too. */
export const allModels: Record<string, string[]> = {
  ...models,
  Buick: ['Enclave', 'Lucerne'],
  'Mercedes-Benz': ['C 300', 'Sprinter 3500XD High Roof Extended Cargo Van'],
  Volvo: ['XC60'],
};
