/** A request as it left the app. */
export interface Sent {
  method: string;
  url: string;
  headers: Record<string, string>;
  /** The body exactly as sent. */
  text: string;
  cache?: RequestCache;
}

/** What the network gives back: a whole reply, a record that is sent as JSON, or null when nothing arrives. */
type Answer = object | null;

/** Takes the place of the network. Gives the list of everything that is sent from now on. */
export function stubNetwork(answer: (sent: Sent) => Answer | Promise<Answer>): Sent[] {
  const log: Sent[] = [];
  const fetch = async (url: string, { method = 'GET', headers, body, cache }: RequestInit = {}) => {
    const sent = {
      method,
      url,
      headers: { ...(headers as Record<string, string>) },
      text: (body as string | undefined) ?? '',
      cache,
    };
    log.push(sent);
    const reply = await answer(sent);
    if (!reply) throw new TypeError('Failed to fetch');
    return reply instanceof Response ? reply : Response.json(reply);
  };
  vi.stubGlobal('fetch', fetch);
  return log;
}
