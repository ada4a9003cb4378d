/*
 * Ties both announcement events to the message that they carry.
 */
import type { BcMessageVO } from './BcMessageVO.ts';

export interface BroadcastEvents {
  BROADCAST_MSG_MARQUE: BcMessageVO;
  EVENT_ADD_BROADCAST_TO_CHAT: BcMessageVO;
}
