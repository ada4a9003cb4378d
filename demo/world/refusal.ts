import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc } from '#modules/people/broadcast/broadcastMessages';

/** The server won't: the client tells the player why. */
export const refusal = (err_msg: string) => new m_common_error_toc({ err_code: 1, err_msg });

/**
 * Tells the player something about his fight. It runs through the line of news, as floating text would cover the
 * result.
 */
export const remark = (content: string) => new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_MARQUEE, content });

/** Tells how a fight went that nobody has watched, before its result comes. */
export const reportOn = (match_type: number, content: string) =>
  new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_CENTER, content, exts: [match_type] });
