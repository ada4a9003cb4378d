import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from './HeroDataCenter.ts';

/**
 * "曹操在征战,竞技场玩法中已上阵，陆逊在占星台共享其等级": where a hero would be missed, and by whom; empty for one that
 * nobody would miss.
 */
export function lineUpsOf(hero: p_hero): string {
  const places = placesOf(hero);
  const guests = HeroDataCenter.instance.hero_list.filter(
    ({ hero_id, temple_hero_id }) => temple_hero_id === hero.hero_id && hero_id !== hero.hero_id,
  );
  if (guests.length === 0) return places;
  // Heroes who share his level in the temple lose it with him.
  const sharing = `${red(guests.map(nameOf).join())}在占星台共享`;
  return places ? `${places}，${sharing}其等级` : `${sharing}${red(nameOf(hero))}的等级`;
}

function placesOf(hero: p_hero): string {
  const { instance: heroes } = HeroDataCenter;
  const types = heroes.getHeroLineUpTypeList(hero.hero_id);
  if (types.length === 0) return '';
  // Several teams of one war share its name, and not each line-up has one.
  const names = [...new Set(types.map((type) => heroes.getLineUpTypeName(type)))].filter(Boolean);
  return `${red(nameOf(hero))}${names.length > 0 ? `在${red(names.join())}玩法中` : ''}已上阵`;
}

const red = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.RED);

const nameOf = ({ type_id }: Pick<p_hero, 'type_id'>) => ConfigManager.cfg_hero_baseCache.get(type_id)?.name ?? '';
