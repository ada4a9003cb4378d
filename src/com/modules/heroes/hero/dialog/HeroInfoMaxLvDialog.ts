import type { p_hero } from '#core/net/sharedRecords';
import { StringUtil } from '#core/util/StringUtil';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroFullSumView } from '../view/HeroFullSumView.ts';
import type { HeroInfoParam } from './HeroInfoDialog.ts';
import { HeroPortraitDialog } from './HeroPortraitDialog.ts';

/** What a type of hero can become, whether the player owns it or not. */
export class HeroInfoMaxLvDialog extends HeroPortraitDialog {
  /** Says that this is a preview: the player won't get the hero like this. */
  protected readonly title: string = '满级预览';

  protected preview(typeId: number): p_hero {
    return HeroDataCenter.instance.getFullLevelHero(typeId);
  }

  protected override initUI(): void {
    super.initUI();
    this.showOnlyHead();
    this.topIns.setTitle(this.title);
  }

  override onOpen({ type_id, hero }: HeroInfoParam): void {
    const preview = this.preview(type_id || (hero?.type_id ?? 0));
    this.showHead(preview, preview.star);
    if (!this.cfg) return;
    this.showFigure(this.cfg, preview.type_id);
    this.powerTxt.text = StringUtil.powerFormat(preview.power);
    this.showPage(new HeroFullSumView()).setData(preview, this.cfg);
  }
}
