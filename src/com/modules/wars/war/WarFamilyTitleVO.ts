import type { cfg_war_family_title } from '#core/config/tables/war';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { WarDataCenter } from './WarDataCenter.ts';
import type { p_war_family_title } from './warMessages.ts';

/** A post of the legion. Each affairs level has its own posts, and only those of the present level have holders. */
export class WarFamilyTitleVO {
  cfg!: cfg_war_family_title;
  affairs_level = 0;

  static getVo(row: cfg_war_family_title): WarFamilyTitleVO {
    const vo = new WarFamilyTitleVO();
    vo.setData(row);
    return vo;
  }

  setData(row: cfg_war_family_title): void {
    this.cfg = row;
    this.affairs_level = row.affairs_level;
  }

  get title_id(): number {
    return this.cfg.title_id;
  }

  get titleName(): string {
    return this.cfg.name;
  }

  get family_title(): p_war_family_title | undefined {
    const { affairs_level, warfamilytitle } = WarDataCenter.instance;
    return this.affairs_level === affairs_level ? warfamilytitle.get(this.title_id) : undefined;
  }

  get roleId(): number {
    return this.family_title?.role_id ?? 0;
  }

  get headSkin(): string {
    return this.family_title ? UrlConfig.getHead(this.family_title.head) : '';
  }

  /** The holder's name, cut to a length unless that would spare a single character. */
  getRoleName(length = 0): string {
    const name = this.family_title?.role_name || '暂缺';
    return length > 0 && name.length > length + 1 ? StringUtil.shorten(name, length) : name;
  }
}
