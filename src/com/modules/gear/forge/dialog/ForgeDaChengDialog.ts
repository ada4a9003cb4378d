import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { doings } from '#core/net/Doings';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { ForgeDaChengDialogUI } from '#res/forge/ForgeDaChengDialogUI';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { UIList } from '#ui/lists/UIList';
import { ForgeDataCenter, type MasterRise } from '../ForgeDataCenter.ts';
import { ForgeDaChengItem, type MasterGain } from '../view/ForgeDaChengItem.ts';

const shownMs = 1500;
const belowGains = 40;
const titleIcon = 'reward_title_132.png';

/** A hero has become a greater master, maybe of several kinds: they show one after the other and go by themselves. */
export class ForgeDaChengDialog extends ForgeDaChengDialogUI {
  private waiting: MasterRise[] = [];
  private gains!: UIList<ForgeDaChengItem>;
  /** Tells the remaining gains, on the screen where the hero has risen. */
  private readonly tellRest = doings.onThisScreen(() => FlyAttributeChangeDialog.tellRest());

  protected override initData(): void {
    // The dialog is soon gone: a ground that came later would never be seen.
    this.resName = [
      this.resName ?? [],
      ['reward_bg2.png', titleIcon, 'reward_icon_132.png'].map(UrlConfig.getResCommon),
    ].flat(2);
  }

  protected override initUI(): void {
    // Whoever strengthens on and on isn't interrupted.
    this.mouseEnabled = false;
    this.topIns.setTitleIcon(titleIcon);
    this.topIns.setIcon('reward_icon_132.png');
    this.topIns.clickTipsIcon.visible = false;
    this.topIns.openEvent = ModuleCommand.OPEN_FORGE_DACHENG_DIALOG;
    this.gains = UIList.SetUIList(this, this.listBox, ForgeDaChengItem);
    this.gains.SetSpace(0, 5);
  }

  override onOpen({ data }: { data: readonly MasterRise[] }): void {
    this.waiting = [...data];
    this.showNext();
  }

  private showNext(): void {
    const rise = this.waiting.shift();
    if (!rise) return;
    const { type, level, oldLevel } = rise;
    const name = ForgeDataCenter.instance.nameOf(type);
    const before = ConfigManager.getCfgEquipTeinforce(type, oldLevel);
    const now = ConfigManager.getCfgEquipTeinforce(type, level);
    this.titlelLab.text = `全身装备${name}至${now?.min_level ?? 0}级`;
    this.curLbl.text = `${name}大师 ${oldLevel} 级`;
    this.nextLbl.text = `${name}大师 ${level} 级`;
    this.gains.array = gainsOf(before, now);
    this.topIns.height = this.listBox.y + this.listBox.height - this.gains.spareHeight + belowGains;
    this.timer.once(shownMs, this, this.close);
  }

  /** Shows the next kind of forging, or ends if none waits any more. */
  override close(type?: string): void {
    if (this.waiting.length > 0) {
      this.showNext();
      return;
    }
    const isShown = !this.destroyed;
    super.close(type);
    if (isShown) this.tellRest();
  }
}

function gainsOf(before: object | undefined, now: object | undefined): MasterGain[] {
  const former = FightAttrMgr.instance.parseAttrVo(before);
  return FightAttrMgr.instance
    .parseAttrVo(now)
    .map((attribute) => ({ before: former.find(({ code }) => code === attribute.code), now: attribute }));
}
