/*
 * Draws one page of the totem row from the totem and the config row of its level, with the red
 * point if it can grow.
 */
import { TuTengPageItemUI } from '#res/heroTuTeng/TuTengPageItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroTuTengDataCenter } from '../HeroTuTengDataCenter.ts';
import type { p_totem } from '../heroTuTengMessages.ts';

const veils = 7;

/** A totem. While it sleeps, veils hide it; they fall as fragments are put in. */
export class TuTengPageItem extends TuTengPageItemUI {
  UpdateItem({ data: totem }: UIListItemData<p_totem | null>): void {
    if (!totem) return;
    const { totem_id, level, exp } = totem;
    const { instance: totems } = HeroTuTengDataCenter;
    const row = totems.getTutengCfgByLv(totem_id, level);
    // With 10 fragments needed and 5 put in, 7 * 5 / 10 = 3.5 gives 3 fallen veils, so places 4 to
    // 7 stay visible. Math.max prevents a division by 0 when no count is found.
    const fallen = level > 0 ? veils : Math.floor((veils * exp) / Math.max(1, totems.fragmentsOf(totem)));
    this.nameTxt.text = row?.name ?? '';
    this.levelTxt.text = level > 0 ? `${level}级图鉴` : '未激活';
    this.icon.skin = `heroTuTeng/img_${row?.skin}.png`;
    for (let place = 1; place <= veils; place++) this.veilBox.getChildByName(`veil${place}`)!.visible = place > fallen;
    this.SetRedPoint(this.levelBox, totems.isTuTengUpById(totem_id), this.levelBox.width - 16, -4);
  }
}
