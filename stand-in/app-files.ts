/*
 * Answers requests with files from one folder, adding type, caching and compression headers. The
 * handler turns the path into a file under the root, falls back to index.html where that fits, and
 * takes all further choices from the file it found. Compressed bodies stay in a map that all
 * requests to one handler share, so compression is paid for once.
 */
import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.pdf': 'application/pdf',
};

const encoders = {
  // The quality is Brotli's alone; gzip below is called with the same two arguments and ignores
  // the second.
  br: (content: Buffer, quality: number) =>
    promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }),
  gzip: (content: Buffer) => promisify(gzip)(content),
};

/** Serves a built app: its files, and index.html for every address that is none. */
export function serveFiles(folder: string) {
  const root = resolve(folder);
  const compressed = new Map<string, Promise<Buffer>>();

  const locate = async (path: string): Promise<string | undefined> => {
    // join resolves the ".." parts first, so the test of the prefix sees the final place. The
    // separator counts: without it, a root /srv/app would also match /srv/app-old. The pattern
    // refuses names that begin with a dot, and NUL characters.
    const file = join(root, path);
    const allowed = file.startsWith(root + sep) && !/\0|[\\/]\./.test(path);
    const found = allowed && (await stat(file).catch(() => null))?.isFile();
    return found ? file : undefined;
  };

  return async (path: string, request: IncomingMessage, response: ServerResponse) => {
    // "/" is a folder and has no extension, so it gets index.html, as "/secure/dashboard" does;
    // "/missing.js" has one and ends in the 404.
    const file = (await locate(path)) ?? (extname(path) ? undefined : await locate('/index.html'));
    if (!file) {
      response.writeHead(404, { 'Content-Type': 'text/plain' }).end('Not found');
      return;
    }

    const type = types[extname(file)] ?? 'application/octet-stream';
    // The build names its own files by their content; the assets keep their names.
    const isHashed = !path.startsWith('/assets/') && /-[\w-]{8}\.\w+$/.test(file);
    response.setHeader('Content-Type', type);
    response.setHeader(
      'Cache-Control',
      isHashed ? 'public, max-age=31536000, immutable' : 'no-cache',
    );

    // A missing header becomes the text "undefined", which contains neither name, so the file goes
    // out plain. Where both are accepted, br wins by standing first.
    const accepted = String(request.headers['accept-encoding']);
    const encoding = (['br', 'gzip'] as const).find((name) => accepted.includes(name));
    const isText = /^text|json|svg/.test(type);
    let content: Promise<Buffer>;
    if (encoding && isText) {
      response.setHeader('Content-Encoding', encoding);
      response.setHeader('Vary', 'Accept-Encoding');
      // Compressed once for each version of the file.
      const key = `${encoding} ${file} ${(await stat(file)).mtimeMs}`;
      // The promise is stored, not the finished buffer, and nothing is awaited between looking it
      // up and storing it, so requests that arrive together share one compression.
      content =
        compressed.get(key) ??
        readFile(file).then((plain) => encoders[encoding](plain, isHashed ? 9 : 4));
      compressed.set(key, content);
    } else content = readFile(file);

    const body = await content;
    // Counted after compression, in bytes, as the header requires.
    response.setHeader('Content-Length', body.length);
    response.end(body);
  };
}
