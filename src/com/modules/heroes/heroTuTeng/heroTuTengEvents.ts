/*
 * Says what each totem event carries, so that senders and listeners agree on its data.
 */
import type { PanelLink } from '#core/EventData';
import type { m_totem_upgrade_toc } from './heroTuTengMessages.ts';

export interface HeroTuTengEvents {
  OPEN_HERO_TUTENG_ATTR_DIALOG: null;
  OPEN_HERO_TUTENG_DIALOG: PanelLink | null;
  OPEN_HERO_TUTENG_LEVELUP_SUCCESS_DIALOG: m_totem_upgrade_toc;
  M_TOTEM_INFO_TOC: null;
  M_TOTEM_UPGRADE_TOC: null;
}
