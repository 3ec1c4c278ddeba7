/*
 * Starts the sandbox on SANDBOX_PORT, else 4300, and prints its address.
 */
import { startSandbox } from './server';

const { url } = await startSandbox({ port: Number(process.env['SANDBOX_PORT'] ?? 4300) });
console.log(`The sandbox answers at ${url}.`);
