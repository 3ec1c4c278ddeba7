const target = `http://localhost:${process.env.SANDBOX_PORT ?? 4300}`;

/** What the development server leaves to the sandbox. */
export default { '/api': { target }, '/sandbox': { target }, '/live': { target, ws: true } };
