import type { Message } from '#core/net/codec';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';

/** The guide to inheriting another hero's levels. */
export const inheritance = 101301;

export const showInheritance = (): Message => new m_guide_hint_toc({ guide_id: inheritance });
