import { ApplicationStorage } from './application-storage';

/** Keeps values in memory, for tests: their browser has no store. */
export const memoryStorage = () => {
  const kept: Record<string, unknown> = {};
  const save = (key: string, value: unknown) => void (kept[key] = value || null);
  return {
    provide: ApplicationStorage,
    useValue: {
      save,
      saveSession: (values: object) => Object.entries(values).forEach(([key, value]) => save(key, value)),
      get: async (key: string) => kept[key] ?? null,
      newerToken: async () => null,
    },
  };
};
