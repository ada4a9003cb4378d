import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell, goodsCells, numbersFrom } from '#core/config/cells';
import type { p_hero } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroSoulDataCenter } from '../heroSoul/HeroSoulDataCenter.ts';
import type { HeroSoulEquipVO } from '../heroSoul/HeroSoulEquipVO.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';

/**
 * Whether there is something to give back when the hero is reborn. Heroes who share in the temple only show the growth
 * of their main hero.
 */
export function hasGrown(hero: p_hero): boolean {
  if (HeroDataCenter.checkIsInTemple(hero)) return false;
  const { hero_id, type_id, level, stage, star } = hero;
  const firstStar = ConfigManager.cfg_hero_baseCache.get(type_id)?.init_star ?? 1;
  return level > 1 || stage > 0 || star !== firstStar || HeroSoulDataCenter.instance.hasSoul(hero_id);
}

/** Everything that the growth of a hero has cost: it comes back when the hero is reborn. */
export function returnsOf(hero: p_hero): GoodsVO[] {
  const costs = [...levelCosts(hero), ...stageCosts(hero), ...starCosts(hero), ...soulCosts(hero)];
  const goods = costs.filter(({ typeId }) => typeId > 0).map(({ typeId, num }) => GoodsVO.GetVoByTypeId(typeId, num));
  return GoodsVO.GetSumGoodsVo(goods).sort((a, b) => b.typeId - a.typeId);
}

// The row of a level, stage or star holds what the step to the next one costs.

function levelCosts(hero: p_hero): GoodsCell[] {
  const passed = [...ConfigManager.cfg_hero_levelCache.values()].filter(({ level }) => level < hero.level);
  return passed.flatMap((row) => goodsCells(row, 'cost_'));
}

function stageCosts(hero: p_hero): GoodsCell[] {
  const career = String(HeroDataCenter.careerOf(hero));
  const stages = ConfigManager.cfg_hero_stage_careerAndColorCache.get(career)?.values() ?? [];
  return [...stages].filter(({ stage }) => stage < hero.stage).flatMap((row) => goodsCells(row, 'cost_'));
}

function starCosts(hero: p_hero): GoodsCell[] {
  const passed = ConfigManager.getCfgHeroStarArr2(hero.type_id).filter(({ star }) => star < hero.star);
  return passed.flatMap((row) => [
    ...goodsCells(row, 'cost_'),
    ...goodsCells(row, 'cost_chip_'),
    ...[goodsCell(row.comm_hero_chip) ?? []].flat(),
  ]);
}

function soulCosts({ hero_id }: p_hero): GoodsCell[] {
  return HeroSoulDataCenter.instance
    .getHeroSoulEquip(hero_id)
    .filter(({ isUnlock }) => isUnlock)
    .flatMap(costsOfSoul);
}

function costsOfSoul({ slotIndex, slotInfo }: HeroSoulEquipVO): GoodsCell[] {
  if (!slotInfo) return [];
  const { unlock_costs, level, star } = slotInfo;
  const rows = [
    ...numbersFrom(1, level - 1).map((step) => ConfigManager.get_cfg_hero_soul2_level(slotIndex, step)),
    ...numbersFrom(1, star - 1).map((step) => ConfigManager.get_cfg_hero_soul2_star(slotIndex, step)),
  ];
  return [
    ...unlock_costs.map(({ type_id, num }) => ({ typeId: type_id, num })),
    ...rows.flatMap((row) => (row ? goodsCells(row, 'cost_') : [])),
  ];
}
