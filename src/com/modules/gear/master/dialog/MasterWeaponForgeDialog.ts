/*
 * Pages through the player's weapons and draws a ring around each, whose three parts fill up with
 * the ratios of the gauges. Paging keeps just the type in `shown`: position and weapon are looked
 * up from it in the current list, so turning a page means changing the type and refreshing.
 * Refresh gives the gauges their stones before it draws the ring, because the ring reads their
 * ratios. The chosen stone lies in the shared `forgeChoice`, and an event tells the gauges to show
 * it anew.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { MasterWeaponForgeDialogUI } from '#res/master/MasterWeaponForgeDialogUI';
import { UIList } from '#ui/lists/UIList';
import { forgeChoice } from '../forgeChoice.ts';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponVo } from '../SweaponVo.ts';
import { ForgeStones } from '../view/ForgeStones.ts';
import { StageDotItem } from '../view/StageDotItem.ts';
import { showStoneGains } from '../view/stoneGains.ts';
import type { WeaponForgeGoodsItem } from '../view/WeaponForgeGoodsItem.ts';
import { showFigure } from '../view/weaponFigure.ts';

const gaugeTitles = ['初级进阶', '中级进阶', '高级进阶'];
/** Where the part of each stone begins on the ring, and where it ends, in degrees. */
const arcs: readonly [from: number, to: number][] = [
  [105, 205],
  [230, 310],
  [-30, 80],
];
const ring = { outer: 139, inner: 127, ground: '#2b1a14', light: '#ffd257' };

/** The player's weapons one after another, each within the ring that its stones close. */
export class MasterWeaponForgeDialog extends MasterWeaponForgeDialogUI {
  /** The type of the weapon that is shown. */
  private shown = 0;
  private stones!: ForgeStones;
  private stages!: UIList<StageDotItem>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('hero_act', 'bg.jpg');
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.stones = new ForgeStones(this);
    this.stages = UIList.SetUIList(this, this.dianList, StageDotItem);
    this.stages.SetSpace(6);
    this.stages.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnLeft, () => this.turn(-1));
    this.addOnClick(this, this.btnRight, () => this.turn(1));
    this.addOnClick(this, this.talBtn, () => {
      if (this.weapon) this.dispatchEvent(ModuleCommand.OPEN_MASTER_WEAPON_TAL_DIALOG, this.weapon.typeId);
    });
  }

  protected override addEvent(): void {
    // Only the choice has changed here, so the gauges show it while ring and texts stay as they
    // are.
    this.addEventListener(ModuleCommand.SELECT_WEAPON_FORGE_ITEM, this, () => {
      for (const gauge of this.gauges) gauge.showChoice();
    });
  }

  override onOpen(typeId: number): void {
    // A choice from an earlier opening isn't carried over into this one.
    forgeChoice.selectStoneId = 0;
    this.shown = typeId;
    this.Refresh();
  }

  get pageParam(): number {
    return this.shown;
  }

  private get weapons(): readonly SweaponVo[] {
    return MasterDataCenter.instance.sweaponVos;
  }

  private get position(): number {
    // A type that isn't in the list gives -1, which becomes 0, so the first weapon is shown
    // instead. With an empty list the position is 0 too, and `weapon` is undefined.
    const position = this.weapons.findIndex(({ typeId }) => typeId === this.shown);
    return Math.max(0, position);
  }

  private get weapon(): SweaponVo | undefined {
    return this.weapons[this.position];
  }

  private get gauges(): readonly WeaponForgeGoodsItem[] {
    return [this.goods1, this.goods2, this.goods3];
  }

  private turn(by: number): void {
    // A step before the first weapon or past the last one finds undefined, and the page stays as
    // it is.
    const next = this.weapons[this.position + by];
    if (!next) return;
    this.shown = next.typeId;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { weapon } = this;
    this.showArrows();
    if (!weapon) return;
    const { typeId, stage } = weapon;
    this.nameTxt.text = `${weapon.cfgStar?.name ?? ''} ${StringUtil.numberToCN(stage)}阶`;
    this.gauges.forEach((gauge, index) => {
      gauge.showStone(weapon, index, gaugeTitles[index]);
    });
    this.drawRing();
    showStoneGains([this.attrTxt1, this.attrTxt2, this.attrTxt3], weapon);
    const talent = FightAttrMgr.instance.getStrToAttrVO(
      ConfigManager.getSweaponStage(typeId, stage)?.talent_attr ?? '',
    );
    this.talTxt.text = `天赋：${talent ? `${talent.name}+${talent.valString}` : '无'}`;
    this.stones.show(weapon);
    showFigure(typeId, this.eff, 0.8);
    // Stage 0 has no dot, so there is one dot fewer than rows: six rows give five dots, and at
    // stage 2 the first two are true. Without any rows the count is 0.
    const count = (ConfigManager.cfg_sweapon_stageCache.get(typeId)?.length ?? 1) - 1;
    this.stages.array = Array.from({ length: count }, (_, index) => index < stage);
  }

  private showArrows(): void {
    const { position, weapons } = this;
    // The red point of an arrow speaks for all weapons on its side, not just for the neighbour.
    const calls = (others: readonly SweaponVo[]) =>
      others.some(({ typeId }) => MasterDataCenter.instance.isForgeRed(typeId));
    this.btnLeft.gray = position === 0;
    // Without any weapon this compares 0 with -1, so both arrows are grey.
    this.btnRight.gray = position >= weapons.length - 1;
    this.SetRedPoint(this.btnLeft, calls(weapons.slice(0, position)));
    this.SetRedPoint(this.btnRight, calls(weapons.slice(position + 1)));
  }

  private drawRing(): void {
    const { graphics } = this.ring;
    // Drawings add up, so without this the ring of the weapon shown before would remain.
    graphics.clear();
    this.gauges.forEach(({ ratio }, index) => {
      const [from, to] = arcs[index];
      // The ground covers the whole part, and the light is drawn over it: at a ratio of 0.5 the
      // first part is lit from 105 to 155 degrees.
      graphics.drawPolygon(arc(from, to), ring.ground, 0.55);
      if (ratio > 0) graphics.drawPolygon(arc(from, from + ratio * (to - from)), ring.light);
    });
  }
}

/** A part of the ring, from one angle to another. */
function arc(from: number, to: number): number[] {
  // A step spans at most 5 degrees: from 105 to 205 there are 20 steps and so 21 angles. An empty
  // span still gets one step, which keeps the division below from being by zero.
  const steps = Math.max(1, Math.ceil(Math.abs(to - from) / 5));
  const angles = Array.from(
    { length: steps + 1 },
    (_, step) => ((from + ((to - from) * step) / steps) * Math.PI) / 180,
  );
  const along = (radius: number, way: readonly number[]) =>
    way.flatMap((angle) => [radius * Math.cos(angle), radius * Math.sin(angle)]);
  // The outer edge runs forward and the inner one back, so that the outline goes once around the
  // band; with both in the same direction it would cross itself. 21 angles give 42 points, which
  // are 84 numbers.
  return [...along(ring.outer, angles), ...along(ring.inner, [...angles].reverse())];
}
