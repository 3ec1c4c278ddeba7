import { spawn } from 'node:child_process';
import { createServer } from 'node:net';
import { join } from 'node:path';
import { angular, root } from './build.mjs';

/** The first port from this one on that nobody uses. */
async function freePort(port) {
  // Other programs may listen on one of the two addresses that "localhost" has.
  for (const host of ['127.0.0.1', '::1']) {
    const taken = await new Promise((resolve) => {
      const server = createServer();
      server.once('error', ({ code }) => resolve(code === 'EADDRINUSE'));
      server.listen({ port, host }, () => server.close(() => resolve(false)));
    });
    if (taken) {
      console.log(`Port ${port} is taken.`);
      return freePort(port + 1);
    }
  }
  return port;
}

const SANDBOX_PORT = await freePort(Number(process.env.SANDBOX_PORT ?? 4300));
const port = await freePort(Number(process.env.PORT ?? 4200));
const url = `http://localhost:${port}`;

const start = (args) =>
  spawn(process.execPath, args, { cwd: root, env: { ...process.env, SANDBOX_PORT }, stdio: ['ignore', 'inherit', 'inherit'] });
const servers = [
  start([join(root, 'node_modules/tsx/dist/cli.mjs'), 'watch', '--clear-screen=false', 'sandbox/main.ts']),
  start([angular, 'serve', '--port', port]),
];

// Neither is of use without the other.
const stop = (code) => {
  servers.forEach((server) => server.kill());
  process.exit(code);
};
servers.forEach((server) => server.once('exit', (code) => stop(code ?? 0)));
['SIGINT', 'SIGTERM', 'SIGHUP'].forEach((signal) => process.once(signal, () => stop(0)));
// Who ends npm alone, as some editors do, ends a shell that tells nobody.
const { ppid } = process;
setInterval(() => process.ppid === ppid || stop(0), 1000).unref();

// The page comes from one of them, and what it asks for from the other.
const answers = (path) => fetch(url + path).then(({ status }) => status < 500, () => false);
while (!((await answers('/')) && (await answers('/sandbox')))) {
  await new Promise((resolve) => setTimeout(resolve, 300));
}
console.log(`
Trellisor is at ${url}
Sign in as denise.kowalczyk with torque-wrench-88. Ctrl-C ends it.
`);
