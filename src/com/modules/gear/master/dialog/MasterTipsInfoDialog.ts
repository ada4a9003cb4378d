/*
 * Shows a weapon's name, chips, attributes, talents and skill in one tip whose height follows its
 * text. Opening stores the weapon and runs Refresh, which fills the head, then the attribute,
 * talent and skill texts, and only then measures them for the skill box and the whole dialog.
 * Name, attributes and skill come from one star row, looked up in the same way each time.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { StringUtil } from '#core/util/StringUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { MasterWeaponTipsInfoDialogUI } from '#res/master/MasterWeaponTipsInfoDialogUI';
import { MasterDataCenter } from '../MasterDataCenter.ts';
import type { SweaponVo } from '../SweaponVo.ts';
import { colorOf } from '../view/weaponFigure.ts';

const belowSections = 24;
/** How high the skill's picture is with its name. */
const leastSkillHeight = 120;
const notReached = '#7e7e7e';

/** Everything that a weapon gives, whoever has it. A tap closes it. */
export class MasterTipsInfoDialog extends MasterWeaponTipsInfoDialogUI {
  private weapon!: SweaponVo;

  protected override initUI(): void {
    this.item.hideSelectImg();
    this.shenBin.showSkillName(false);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(weapon: SweaponVo): void {
    this.weapon = weapon;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { weapon } = this;
    this.showHead(weapon);
    this.attrTxt.innerHTML = attributeLines(weapon).join('<br/>');
    this.talTxt.innerHTML = talentLines(weapon).join('<br/>');
    const row = rowOf(weapon);
    if (row) this.shenBin.UpdateCfgData(row);
    const skill = row && MasterDataCenter.instance.getSkillLevelCfgByCfgSweaponStar(row)?.skill_desc;
    this.descHtml.innerHTML = ColorUtil.ReplaceAttrHtml(skill ?? '');
    // The box doesn't get lower than the picture needs: a text that ends at 90 leaves it at 120,
    // one that ends at 150 makes it 150.
    this.skillBox.height = Math.max(leastSkillHeight, this.descHtml.y + this.descHtml.contextHeight);
    // Measured last, when the texts and the skill box have been set.
    this.fitHeight(this.sections.y + this.sections.height + belowSections);
  }

  private showHead(weapon: SweaponVo): void {
    const { typeId, stage, islock, isMy } = weapon;
    const row = rowOf(weapon);
    this.item.setData(weapon);
    this.item.setMaskImgVisible(islock);
    this.nametxt.text = `${row?.name ?? ''} (${StringUtil.numberToCN(stage)}阶）`;
    this.nametxt.color = colorOf(typeId, true);
    // An item without a row or a colour gets the background of quality 1.
    const quality = ConfigManager.cfg_itemCache.get(typeId)?.color ?? 1;
    this.colorBg.skin = UrlConfig.getResUIUrl('bag', `tips_color_${quality}.png`);
    this.ownNumTxt.visible = isMy;
    if (row) this.ownNumTxt.text = `拥有碎片：${chipsOf(typeId, row.chip_id)}`;
  }
}

/** Weapons that nobody has show what their first star would give. */
const rowOf = ({ cfgStar, typeId }: SweaponVo) => cfgStar ?? ConfigManager.cfg_sweaponStarZeroCache.get(typeId);

/** How many chips the player has, and how many the next star takes. */
function chipsOf(typeId: number, chipId: number): string {
  const count = GoodsManager.instance.GetGoodsNumByTypeId(chipId);
  const next = MasterDataCenter.instance.nextStarOf(typeId);
  // With 30 chips and a next star that takes 50 this gives "30/50"; without a next star it is just
  // "30".
  return next ? `${count}/${next.chip_num}` : String(count);
}

/** The attributes of its star, each with what its stones have added. */
function attributeLines(weapon: SweaponVo): string[] {
  return FightAttrMgr.instance.parseAttrVo(rowOf(weapon)).map(({ code, name, valString }) => {
    const base = `${name}${HtmlUtil.Space(2)}${ColorUtil.GetColorHtml(`+${valString}`, ColorUtil.FONT_GREEN)}`;
    // A locked weapon ends here, so `sweapon` and its stones are read only for weapons that aren't
    // locked.
    if (weapon.islock) return base;
    const added = weapon.sweapon.stone_attrs.find(({ key }) => key === code);
    // An attribute that no stone has raised is formatted from 0 and shown in red; one with an
    // entry gets its own value in green.
    const gain = FightAttrMgr.instance.getAttrVO(code, added?.val ?? 0)?.valString ?? '0';
    const color = added ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    return `${base}（进阶${HtmlUtil.Space(2)}${ColorUtil.GetColorHtml(`+${gain}`, color)}）`;
  });
}

function talentLines({ typeId, stage: reached }: SweaponVo): string[] {
  return (ConfigManager.cfg_sweapon_stageCache.get(typeId) ?? []).flatMap(({ stage, talent_attr }) => {
    // Stage 0 gives no line, and neither does a stage whose talent yields no attribute: the empty
    // array vanishes in `flatMap`.
    const attribute = stage > 0 ? FightAttrMgr.instance.getStrToAttrVO(talent_attr) : null;
    if (!attribute) return [];
    // At stage 3 the talents of stages 1 to 3 are green, and that of stage 4 is grey.
    const color = reached >= stage ? ColorUtil.FONT_GREEN : notReached;
    const gain = ColorUtil.GetColorHtml(`${attribute.name}+${attribute.valString}`, color);
    return `${StringUtil.numberToCN(stage)}阶天赋：${gain}`;
  });
}
