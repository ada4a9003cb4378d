import { Connection } from './Connection.ts';
import type { Message } from './codec.ts';

/** Sends a request; answers whether it went out. Without a line, or before the login, it doesn't. */
export const send = (request: Message): boolean => Connection.instance.sendMessage(request);
