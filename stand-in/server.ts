/**
 * A small server in the place of the fund's: `node stand-in/server.ts [folder of the built app]`.
 * The setting PORT changes its port.
 */
import { type IncomingMessage, type Server, type ServerResponse, createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { answerApi } from './api.ts';
import { serveFiles } from './app-files.ts';
import { networkPage } from './fpx-network.ts';
import { type Incoming, answerGateway, parseBody } from './gateway.ts';
import { Refusal } from './operation.ts';
import { type Page, outsidePage } from './outside.ts';
import { tac } from './tac.ts';
import { type World, applyPatch } from './world.ts';
import { worldOf } from './worlds.ts';

/** Documents travel inside a body as Base64. */
const largestBody = 110_000_000;

/**
 * Counts bytes as they arrive and gives up at the first part that passes the limit, so an
 * oversized body is not gathered whole.
 */
async function readText(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request) {
    size += (part as Buffer).length;
    if (size > largestBody)
      throw new Refusal(413, { error: 'SIZE', error_description: 'The request is too large.' });
    parts.push(part as Buffer);
  }
  // Decoded only after joining, since a character of several bytes may be split between two parts.
  return Buffer.concat(parts).toString();
}

/** Gives the reply of the gateway, of the API or of the door for tests; nothing for other addresses. */
async function answer(incoming: Incoming, world: World): Promise<unknown> {
  const { path, method } = incoming;
  // Tested before the gateway's prefix, which this address also begins with. Both slices keep the
  // slash: "/mbgw/api/x" and "/mbgw/x" each go on as "/x".
  if (path.startsWith('/mbgw/api/')) return answerApi({ ...incoming, path: path.slice(9) }, world);
  if (path.startsWith('/mbgw/')) return answerGateway({ ...incoming, path: path.slice(5) }, world);
  if (path === '/stand-in/restart') {
    const { devices, sessions, openLogins, visitors } = world;
    // Ends all runs of the app and all logins, but keeps the depositors' data, the sent TACs and
    // the open transactions.
    for (const forgotten of [devices, sessions, openLogins, visitors]) forgotten.clear();
    return {};
  }
  if (path === '/stand-in/world') {
    if (method === 'PATCH') applyPatch(world, parseBody(incoming.text));
    // A Map turns into {} in JSON, so sessions, TACs and the like don't show in this reply, while
    // the depositors do.
    return world;
  }
  return undefined;
}

function sendJson(response: ServerResponse, status: number, body: unknown): void {
  response.writeHead(status, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(body));
}

function sendPage(response: ServerResponse, { status = 200, type, location, content }: Page): void {
  response.writeHead(status, { 'Content-Type': type, ...(location && { location }) }).end(content);
}

export function createStandIn(folder: string): Server {
  const serveFile = serveFiles(folder);

  const handle = async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    // The request holds only path and query; the host is there because URL cannot parse them
    // without one.
    const { pathname, searchParams: query } = new URL('http://localhost' + request.url);
    const { method = 'GET', headers } = request;
    const text = method === 'GET' ? '' : await readText(request);
    const incoming = { method, path: pathname, query, headers, text };
    // Requests without the header share the world "default", whose login is printed at the start.
    const world = worldOf(String(headers['x-stand-in-state'] ?? 'default'));
    const reply = await answer(incoming, world);
    // Only undefined passes the request on to the pages and files; an empty object is still a
    // reply.
    if (reply !== undefined) return sendJson(response, 200, reply);

    const page = networkPage(incoming, world) ?? outsidePage(pathname, query);
    if (page) sendPage(response, page);
    else await serveFile(decodeURIComponent(pathname), request, response);
  };

  return createServer((request, response) => {
    // As `handle` is async, whatever is thrown on the way, a Refusal from deep inside a feature
    // included, arrives here as a rejection.
    handle(request, response).catch((error: unknown) => {
      if (error instanceof Refusal) {
        // The one refusal that is the stand-in's own fault.
        if (error.body.error === 'OPERATION') console.error(error.message);
        return sendJson(response, error.status, error.body);
      }
      // Thrown by decodeURIComponent for a broken escape in the path, such as "%zz".
      if (error instanceof URIError) return sendJson(response, 400, { error: 'ADDRESS' });
      console.error(`${request.method} ${request.url}`, error);
      sendJson(response, 500, { error: 'SERVER', error_description: 'The server has failed.' });
    });
  });
}

/** Starts the server and tells how to use it. */
export function start(folder: string): void {
  const port = Number(process.env.PORT ?? 4200);
  const server = createStandIn(folder);
  // A port that cannot be opened is reported by this event, not thrown by `listen`.
  server.on('error', (error: NodeJS.ErrnoException) => {
    const taken = error.code === 'EADDRINUSE';
    console.error(taken ? `Port ${port} is in use. Choose another with PORT=...` : error.message);
    process.exit(1);
  });
  server.listen(port, () => {
    const { userName, password } = worldOf('default').depositors.aminah;
    // Asked of the server, not taken from `port`: with PORT=0 the system chooses a free one.
    console.log(`http://localhost:${(server.address() as AddressInfo).port}`);
    console.log(`User name ${userName}, password ${password}, TAC ${tac}`);
  });
}

// Importing `createStandIn` from here starts nothing; only running the file itself does.
if (import.meta.main) start(process.argv[2] ?? 'dist');
