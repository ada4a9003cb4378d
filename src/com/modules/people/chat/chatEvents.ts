import type { PanelLink } from '#core/EventData';
import type { ChatItemDataVO } from './ChatItemDataVO.ts';
import type { ChatMultiItemDataVO } from './ChatMultiItemDataVO.ts';
import type { p_chat_role } from './chatMessages.ts';
import type { PrivateChatVO } from './PrivateChatVO.ts';

export interface ChatEvents {
  OPEN_CHAT_DIALOG: ChannelWish | null;
  EVENT_PRIVATE_CHAT: PrivateChatVO;
  EVENT_SHOW_GOOD_OR_EMOJI: ChatMultiItemDataVO;
  /** The partner. */
  ON_DELETE_PRIVATE_CHAT: number | null;
  UPDATE_CHAT_MSG: ChatItemDataVO;
  /** What the player has sent last hasn't been said. */
  CHAT_LINE_LOST: null;
  /** The channel. */
  UPDATE_CHAT_RED_POINT_STATE: number;
  UPDATE_CHAT_ROLE_INFO: p_chat_role;
  OPEN_QQ_DIALOG: null;
  ClOSE_QQ_DIALOG: null;
}

/** A channel, by itself or as the page that a link names; of the private one perhaps whom the player talks to. */
export type ChannelWish = number | (Partial<PanelLink> & { readonly partnerId?: number });
