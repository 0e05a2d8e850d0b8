import { ErrorContent } from '../popups/common-modal.service';
import { HttpStatus } from '../tables/codes';
import { FailureBody, RequestFailure, isAccepted } from './request-failure';

/** For `needs`: the reply is a list itself, which may be empty. A member that is a list is named as in "accounts[]". */
export const A_LIST = ['length'] as const;

const ANY_MEMBER = '*';
/** For `needs`: the reply's members are named by the server's own keys, such as branches by their state. */
export const NOT_EMPTY = [ANY_MEMBER] as const;

type Body = FailureBody & Record<string, unknown>;

/** The reply's record. Everything else is a failure: no reply, a refusing status, no JSON, or an `error` inside. */
export function readReply(
  reply: { status: number; text: string } | null,
  wasOnline: boolean,
  needs: readonly string[] = [],
): object | RequestFailure {
  if (!reply) return new RequestFailure(0, undefined, wasOnline);
  const { text } = reply;
  const body = parse(text);
  // An accepted reply may be a refusal, with a status of its own.
  const status = isAccepted(reply.status) && body?.error ? Number(body.status) || 0 : reply.status;
  if (body?.error || !isAccepted(status)) {
    // Whoever breaks down on the way doesn't know what was done by then. Only a closed door has let nothing in.
    const isClosed =
      status === (HttpStatus.SERVICE_UNAVAILABLE as number) && !!asText(body?.error_description);
    return new RequestFailure(
      status,
      body === undefined ? text : (body ?? undefined),
      status >= 500 && !isClosed,
    );
  }
  if (body === undefined || body === null || needs.some((member) => lacks(body, member)))
    return new RequestFailure(text && body === undefined ? status : 0, undefined, true);
  // The server may say null where a list has no entries.
  for (const list of needs.filter(isList).map(nameOf)) body[list] ??= [];
  return body;
}

/** The server's own words, where it has any that a person can read. */
export function wordsOf({ status, body, record }: RequestFailure): ErrorContent | undefined {
  const [title, error, error_description] = [
    record.title,
    record.error,
    record.error_description,
  ].map(asText);
  // The code of an accepted reply would stand there alone.
  if (error_description || (error && status)) return { title, error, error_description };
  const isPlain = typeof body === 'string' && !body.includes('<');
  return isPlain ? body.trim() : undefined;
}

const isList = (member: string): boolean => member.endsWith('[]');
const nameOf = (list: string): string => list.slice(0, -2);

function lacks(body: Body, member: string): boolean {
  if (member === ANY_MEMBER) return !Object.keys(body).length;
  return isList(member) ? body[nameOf(member)] === undefined : (body[member] ?? null) === null;
}

/** Some servers put a whole record where a code or a sentence belongs. */
const asText = (value: unknown): string | undefined =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

function parse(text: string): Body | null | undefined {
  try {
    return JSON.parse(text) as Body | null;
  } catch {
    return undefined;
  }
}
