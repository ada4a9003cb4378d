import { Connection } from './Connection.ts';
import type { Message } from './codec.ts';

/** Sends a request; returns whether it went out. Without a line, or before the login, it doesn't. */
export const send = (request: Message): boolean => Connection.instance.sendMessage(request);

/** `send` for what the server has to know, or do. What a screen tells when it opens isn't sent again with its questions. */
export const tell = (news: Message): boolean => Connection.instance.sendMessage(news, false);

type Given<Value> = Value extends readonly (infer Entry)[] ? readonly Entry[] : Value;

/**
 * A method that sends one message. It takes the values of the named fields, in this order:
 *
 *     readonly m_shop_info_tos = request(m_shop_info_tos, 'shop_id');
 */
export function request<Request extends Message, const Fields extends readonly (keyof Request)[]>(
  type: new (fields: Partial<Request>) => Request,
  ...fields: Fields
) {
  return (...values: { [Place in keyof Fields]: Given<Request[Fields[Place]]> }): boolean =>
    send(new type(Object.fromEntries(fields.map((field, place) => [field, values[place]])) as Partial<Request>));
}
