import { ConfigManager } from '#core/config/ConfigManager';
import type { p_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { HeroDataCenter } from './HeroDataCenter.ts';

/** "曹操在征战,竞技场玩法中已上阵": where a hero would be missed; empty for one that stands in no line-up. */
export function lineUpsOf({ hero_id, type_id }: p_hero): string {
  const { instance } = HeroDataCenter;
  const types = instance.getHeroLineUpTypeList(hero_id);
  if (types.length === 0) return '';
  // Several teams of one war share its name, and not each line-up has one.
  const names = [...new Set(types.map((type) => instance.getLineUpTypeName(type)))].filter(Boolean);
  const red = (text: string) => ColorUtil.GetColorHtml(text, ColorUtil.RED);
  const places = names.length > 0 ? `在${red(names.join())}玩法中` : '';
  const guests = instance.hero_list.filter((one) => one.temple_hero_id === hero_id && one.hero_id !== hero_id);
  // Whoever shares his level in the temple falls back with him.
  const sharing = guests.length > 0 ? `，${red(guests.map(nameOf).join())}在占星台共享其等级` : '';
  return `${red(nameOf({ type_id }))}${places}已上阵${sharing}`;
}

const nameOf = ({ type_id }: Pick<p_hero, 'type_id'>) => ConfigManager.cfg_hero_baseCache.get(type_id)?.name ?? '';
