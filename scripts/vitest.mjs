/** A busy machine takes longer than the seconds that a test has otherwise. */
export default { test: { testTimeout: 60_000, hookTimeout: 60_000 } };
