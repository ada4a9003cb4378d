import { ConfigManager } from '#core/config/ConfigManager';
import { LookType } from '#core/constants/LookType';
import { roleState } from '#core/roleState';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RoleDataCenter } from './RoleDataCenter.ts';

export type Look = ConfigManager.cfg_role_profile;

/** The tabs of the looks dialog, as those who open it name them. */
export const LookTab = { Head: 0, HeadFrame: 1, Appearance: 2, Title: 3, ChatBubble: 4 } as const;

const { HEAD_MAN, HEAD_WOMAN, BODY_SHOW_MAN, BODY_SHOW_WOMAN } = RoleDataCenter;
const male = 1;
const female = 2;
/** Looks that only one of the sexes has. */
const sexOfLook: Readonly<Record<number, number>> = {
  [HEAD_MAN]: male,
  [HEAD_WOMAN]: female,
  [BODY_SHOW_MAN]: male,
  [BODY_SHOW_WOMAN]: female,
};

export const looksOf = (type: number): readonly Look[] => ConfigManager.cfg_profilesByTypeCache.get(type) ?? [];

export const hasLook = ({ type, fashion_id }: Look) => RoleDataCenter.instance.getIsActive(type, fashion_id);

/** The server refuses what the role doesn't have. */
export const wear = ({ type, fashion_id }: Look) => RoleDataCenter.instance.m_profile_change_tos(type, fashion_id);

/** The look that the role shows now. */
const wornOf: Readonly<Record<number, () => number>> = {
  [LookType.TYPE_HEAD]: () => roleState.myHead,
  [LookType.TYPE_HEAD_FRAME]: () => DataCenter.myHeadFrame,
  [LookType.TYPE_BODY_SHOW]: () => roleState.myappearance,
  [LookType.TYPE_CHAT_SKIN_SHOW]: () => DataCenter.myChatSkinId,
};

export const isWorn = ({ type, fashion_id }: Look) => wornOf[type]?.() === fashion_id;

/** Whether the look is for the role's sex: base looks are, and so are those that show a fashion. */
export function fitsSex(look: Look, fashionId: number): boolean {
  const { sex } = DataCenter;
  const wanted = sexOfLook[look.fashion_id] ?? ConfigManager.cfg_fashionCache.get(fashionId)?.sex ?? 0;
  return wanted === 0 || wanted === sex;
}

/** Where a look stands among others; the first place when it doesn't. */
export function placeOf(fashionId: number, looks: readonly Look[]): number {
  const place = looks.findIndex(({ fashion_id }) => fashion_id === fashionId);
  return Math.max(0, place);
}

/** Sorts the looks that the role has before the others. */
export const ownedFirst = (a: Look, b: Look) => Number(hasLook(b)) - Number(hasLook(a));
