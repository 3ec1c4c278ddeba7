import express, { type RequestHandler } from 'express';
import { createReadStream, existsSync } from 'node:fs';
import { extname, join, resolve, sep } from 'node:path';
import { createGzip } from 'node:zlib';

const compressed = ['.html', '.js', '.css', '.svg', '.json', '.map'];

/** Serves the built app as a web server would, so that its size over the wire is the real one. */
export function appFiles(folder: string): RequestHandler[] {
  const root = resolve(folder);
  const gzip: RequestHandler = (request, response, next) => {
    const path = request.path === '/' ? 'index.html' : decodeURIComponent(request.path);
    const file = join(root, path);
    const usable = compressed.includes(extname(file)) && file.startsWith(root + sep) && existsSync(file);
    if (request.method !== 'GET' || !usable || !request.acceptsEncodings('gzip')) {
      next();
      return;
    }
    response.type(extname(file)).set({ 'Content-Encoding': 'gzip', Vary: 'Accept-Encoding' });
    createReadStream(file).pipe(createGzip()).pipe(response);
  };
  return [gzip, express.static(root)];
}
