/** The phone's network, with the stand-in server behind the sample's addresses. */
import type { APIRequestContext, Route } from '@playwright/test';
import type { Platform } from './web-view.ts';

export interface NativeRequest {
  method: string;
  url: string;
  params?: Record<string, string>;
  headers?: Record<string, string>;
  data?: string;
  responseType?: string;
  disableRedirects?: boolean;
  connectTimeout?: number;
  readTimeout?: number;
}

export interface Reply {
  status: number;
  body: string | Buffer;
  /** JSON, unless said otherwise. */
  type?: string;
}

type Scripted = Reply | Promise<Reply> | Error | 'silence';

/** Where the stand-in server plays the address. */
function standInPath({ host, pathname, search }: URL): string {
  if (host === 'prayers.example') return `/prayer-times${pathname}${search}`;
  if (host === 'www.fund.example') return '/website';
  if (host === 'fpx.example') return pathname + search;
  if (host !== 'fund.example') throw new Error(`Unable to resolve host "${host}"`);
  if (pathname === '/') return '/pinning';
  return (pathname.startsWith('/mbgw/') ? '' : '/resources') + pathname + search;
}

export class Network {
  /** Every request so far. */
  readonly requests: NativeRequest[] = [];
  private readonly scripted = new Map<RegExp, Scripted>();
  private readonly platform: Platform;
  private readonly standIn: APIRequestContext;

  constructor(platform: Platform, standIn: APIRequestContext) {
    this.platform = platform;
    this.standIn = standIn;
  }

  /**
   * The next request that fits, as in "GET https://...", gets this in the place of the server's reply. An error is
   * a connection that fails; after "silence" the system never reports back.
   */
  answerOnce(request: RegExp, reply: Scripted): void {
    this.scripted.set(request, reply);
  }

  /** A request of the HTTP plug-in. */
  async send(request: NativeRequest): Promise<object> {
    this.requests.push(request);
    const { status, body, type = 'application/json' } = await this.replyTo(request);
    if (status >= 300 && status < 400 && !request.disableRedirects)
      throw new Error('The redirect was followed, and is lost to the app.');
    const name = this.platform === 'ios' ? 'content-type' : 'Content-Type';
    const isBinary = request.responseType === 'blob' && (status < 400 || this.platform === 'ios');
    const text = Buffer.from(body).toString(isBinary ? 'base64' : 'utf8');
    const data = type.includes('application/json') ? this.parse(body.toString()) : text;
    return { status, url: request.url, headers: { [name]: type }, data };
  }

  /** A request of the in-app browser. Where a redirect leads is told to the app, but not loaded. */
  async serve(route: Route): Promise<void> {
    const request = route.request();
    try {
      const path = standInPath(new URL(request.url()));
      const options = { method: request.method(), headers: request.headers(), maxRedirects: 0 };
      const data = request.postDataBuffer() ?? undefined;
      await route.fulfill({ response: await this.standIn.fetch(path, { ...options, data }) });
    } catch {
      await route.abort();
    }
  }

  private async replyTo({ method, url, params, headers, data }: NativeRequest): Promise<Reply> {
    for (const [pattern, reply] of this.scripted) {
      if (!pattern.test(`${method} ${url}`)) continue;
      this.scripted.delete(pattern);
      if (reply instanceof Error) throw reply;
      return reply === 'silence' ? new Promise(() => undefined) : reply;
    }
    const options = { method, params, headers, data: data && Buffer.from(data), maxRedirects: 0 };
    const reply = await this.standIn.fetch(standInPath(new URL(url)), options);
    const type = reply.headers()['content-type'];
    return { status: reply.status(), body: await reply.body(), type };
  }

  /** Neither platform reports broken JSON as a failure. */
  private parse(text: string): unknown {
    try {
      return JSON.parse(text);
    } catch {
      const complaint = 'The data couldn’t be read because it isn’t in the correct format.';
      return this.platform === 'ios' ? complaint : text;
    }
  }
}
