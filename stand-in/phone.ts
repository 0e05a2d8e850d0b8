import { constants, createPublicKey, publicEncrypt, randomUUID } from 'node:crypto';
import { sign } from './api.ts';
import { loadKeys } from './keys.ts';
import { worldOf } from './worlds.ts';

export interface Request {
  headers: Record<string, string>;
  body?: string;
}

export interface Reply {
  status: number;
  body: Record<string, unknown>;
}

const encrypt = (text: string, privateKey: string): Buffer =>
  publicEncrypt(
    { key: createPublicKey(privateKey), padding: constants.RSA_PKCS1_PADDING },
    Buffer.from(text),
  );

/** A field as the app encrypts it for the API. */
export const encryptField = (text: string): string => encrypt(text, loadKeys().api).toString('hex');

/**
 * A phone for the server's own tests: it speaks the protocol as the app does. It starts in a world of its own,
 * which is `world`.
 */
export class Phone {
  readonly state = randomUUID();
  readonly world = worldOf(this.state);
  readonly key = randomUUID();
  readonly hashKey = randomUUID();
  readonly runId = randomUUID();
  authorization = loadKeys().authorization;
  appToken = '';
  private readonly address: string;

  constructor(address: string) {
    this.address = address;
  }

  async shakeHands(tamper = (proof: string) => proof): Promise<Reply> {
    const channelTimestamp = new Date().toISOString();
    const appId = 'my.velmora.kx';
    const proof = tamper(this.key + channelTimestamp + appId);
    const authKey = encrypt(proof, loadKeys().gateway).toString('base64');
    const reply = await this.fetch('POST', '/mbgw/v1/init', {
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({
        deviceId: this.key,
        channelTimestamp,
        authKey,
        platform: 'ANDROID',
        appId,
      }),
    });
    this.appToken = String(reply.body.appAuthToken);
    return reply;
  }

  /** Hand-shake and public init. */
  async start(): Promise<this> {
    await this.shakeHands();
    await this.call('POST /v1/public/init', {
      hashKey: encryptField(this.hashKey),
      deviceBinded: false,
      deviceKey: this.key,
    });
    return this;
  }

  /** Logs a depositor in, by his short name in the world. */
  async logIn(name: string): Promise<Reply> {
    const { userName = '', password = '' } = this.world.depositors[name];
    const secureWord = await this.call('POST /v1/public/secure-word', {
      grant_type: 'ibs_credential',
      username: encryptField(userName),
    });
    const reply = await this.call('POST /v1/oauth/token', {
      grant_type: 'ibs_credential',
      authId: secureWord.body.authId,
      password: encryptField(password),
    });
    if (reply.status === 200) this.authorization = `Bearer ${String(reply.body.access_token)}`;
    return reply;
  }

  /** Calls an operation: "GET /v1/common/user/inquiry". `tamper` changes the request when it is ready to go. */
  call(operation: string, requestBody?: unknown, tamper?: (request: Request) => void) {
    const [method, path] = operation.split(' ');
    const channelTime = new Date().toISOString();
    const hasBody = method === 'POST' || method === 'PUT';
    const body = hasBody
      ? JSON.stringify({ requestHeader: { deviceId: this.runId, channelTime }, requestBody })
      : undefined;
    const isSigned = body && path !== '/v1/public/init';
    const request: Request = {
      headers: {
        'Content-Type': 'application/json',
        Authorization: this.authorization,
        'Channel-Auth-Code': isSigned ? sign(body + channelTime, this) : '',
        'App-Auth-Code': this.appToken,
        'accept-language': 'en-US',
      },
      body,
    };
    tamper?.(request);
    return this.fetch(method, `/mbgw/api${path}`, request);
  }

  private async fetch(method: string, path: string, request: Request): Promise<Reply> {
    const headers = { ...request.headers, 'x-stand-in-state': this.state };
    const reply = await fetch(this.address + path, { ...request, method, headers });
    return { status: reply.status, body: (await reply.json()) as Reply['body'] };
  }
}
