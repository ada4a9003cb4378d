/*
 * Offers the request by which one hero takes over another's growth, with the receiving hero named
 * before the giving one, and a snapshot type for the receiver's earlier values.
 */
import { request } from '#core/net/send';
import type { p_hero } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { m_hero_inherit_tos } from './heroMessages.ts';

/** What a hero was before it took over another one's growth. */
export class HeroInheritSuccVo {
  readonly heroId: number;
  readonly heroOldPower: number;
  readonly heroOldStage: number;
  readonly heroOldLevel: number;

  /**
   * Copies plain numbers, so later changes to the record leave them alone.
   */
  constructor({ hero_id, power, stage, level }: p_hero) {
    this.heroId = hero_id;
    this.heroOldPower = power;
    this.heroOldStage = stage;
    this.heroOldLevel = level;
  }
}

export class HeroInheritDataCenter {
  static get instance(): HeroInheritDataCenter {
    return perRole(HeroInheritDataCenter);
  }

  readonly m_hero_inherit_tos = request(m_hero_inherit_tos, 'dest_hero_id', 'src_hero_id');
}
