import { m_common_error_toc, m_common_tips_toc } from '#modules/items/common/commonMessages';

/** The server won't: the client tells the player why. */
export const refusal = (err_msg: string) => new m_common_error_toc({ err_code: 1, err_msg });

/** Something worth knowing, which floats by. */
export const remark = (tip_msg: string) => new m_common_tips_toc({ tip_msg });
