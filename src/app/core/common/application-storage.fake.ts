import { ApplicationStorage } from './application-storage';

/** Keeps values in memory, for tests: their browser has no store. */
export const memoryStorage = () => {
  const kept: Record<string, unknown> = {};
  return {
    provide: ApplicationStorage,
    useValue: {
      save: (key: string, value: unknown) => void (kept[key] = value || null),
      get: async (key: string) => kept[key] ?? null,
    },
  };
};
