import { int32, message, spending } from '#core/net/codec';

/** `id`: the pack on offer, or 0. */
export class m_svip_pay_info_toc extends message(95, 12160, { id: int32 }) {}

export class m_svip_pay_buy_tos extends spending(95, 12161, { id: int32 }) {}

export class m_svip_pay_buy_toc extends message(95, 12161) {}
