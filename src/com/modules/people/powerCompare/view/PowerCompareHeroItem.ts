/*
 * Shows the two heroes on one place of the line-ups and, below them, what they wear of the system
 * given as the list's parameter. Each side is bundled as a Side, so that showSide treats the
 * player's p_hero and the rival's p_hero_profile alike: shownHeroOf turns either into a ShownHero
 * first. The side's show function then chooses between soul pieces, the mount with its skills, and
 * the other equipment.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero, p_hero_profile } from '#core/net/sharedRecords';
import type { Box } from '#engine/ui/Box';
import type { Label } from '#engine/ui/Label';
import { RideSkillItem } from '#modules/gear/ride/RideSkillItem';
import { type RideSkillItemVo, skillOfMount } from '#modules/gear/ride/RideSkillItemVo';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import type { HeroHeadItem } from '#modules/heroes/hero/HeroHeadItem';
import { HeroFightSoulEquipItem } from '#modules/heroes/heroSoul/HeroFightSoulEquipItem';
import { HeroSoulDataCenter } from '#modules/heroes/heroSoul/HeroSoulDataCenter';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { PowerCompareHeroItemUI } from '#res/powerCompare/PowerCompareHeroItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { OtherHeroEquipGoodsItem } from '../../role/OtherHeroEquipGoodsItem.ts';
import { type ShownHero, shownHeroOf } from '../../role/shownHero.ts';
import { PowerCompareType } from '../PowerCompareType.ts';

const { ITEM_KIND_RIDE, equip_kind_list } = ItemConst;

/**
 * Null stands for an empty place; the row still appears, with 暂未上阵 on that side.
 */
export interface SlotPair {
  readonly mine: p_hero | null;
  readonly other: p_hero_profile | null;
}

interface Side {
  readonly head: HeroHeadItem;
  readonly name: Label;
  readonly level: Label;
  show(shown: ShownHero | null, type: number): void;
}

/** A worn piece that explains itself when it is tapped. */
class WornPiece extends OtherHeroEquipGoodsItem {
  protected override initUI(): void {
    super.initUI();
    this.goodsItem.mouseEnabled = true;
  }
}

/** A skill of the mount; its name can be read although the cell is small. */
class MountSkill extends RideSkillItem {
  protected override initUI(): void {
    super.initUI();
    this.skillNameTxt.fontSize = 30;
  }
}

/** The heroes on one place of both line-ups, with what they have of the compared system. */
export class PowerCompareHeroItem extends PowerCompareHeroItemUI {
  private mine!: Side;
  private other!: Side;

  protected override initUI(): void {
    const { leftHead, leftNameTxt, leftLevelTxt, rightHead, rightNameTxt, rightLevelTxt } = this;
    this.mine = {
      head: leftHead,
      name: leftNameTxt,
      level: leftLevelTxt,
      show: this.stripIn(this.leftBox, this.leftSkillBox),
    };
    this.other = {
      head: rightHead,
      name: rightNameTxt,
      level: rightLevelTxt,
      show: this.stripIn(this.rightBox, this.rightSkillBox),
    };
    for (const head of [leftHead, rightHead]) head.setClickEvent(ModuleCommand.OPEN_ROLE_OTHER_HERO_INFO_DIALOG);
  }

  /**
   * Builds the function that fills one side's boxes. The lists live in its closure and are made on
   * first use, so a row makes only the kinds it needs, and ??= keeps a later update from putting a
   * second list of the same kind into the box.
   */
  private stripIn(box: Box, skillBox: Box): Side['show'] {
    let goods: UIGoodsListViewH<WornPiece> | undefined;
    let souls: UIGoodsListViewH<HeroFightSoulEquipItem> | undefined;
    let skills: UIGoodsListViewH<MountSkill> | undefined;
    return (shown, type) => {
      if (type === PowerCompareType.HERO_SOUL) {
        souls ??= UIGoodsListViewH.setListView(this, box, 'left', HeroFightSoulEquipItem, 0.5);
        const { instance: center } = HeroSoulDataCenter;
        // An empty place gets an empty array, which removes what the row showed for an earlier
        // pair.
        souls.array = shown ? center.createHeroSoulEquip(shown.hero.type_id, shown.soul) : [];
      } else {
        goods ??= UIGoodsListViewH.setListView(this, box, 'left', WornPiece, 0.9);
        goods.array = shown ? goodsOf(shown, type) : [];
      }
      // Only the comparison of mounts fills the second box, so for the other types its list is
      // never made.
      if (type !== PowerCompareType.RIDE) return;
      skills ??= UIGoodsListViewH.setListView(this, skillBox, 'left', MountSkill, 0.6);
      skills.array = shown ? skillsOfMount(shown) : [];
    };
  }

  UpdateItem({ index, data: { mine, other }, parameter: type }: UIListItemData<SlotPair, number>): void {
    // The index starts at 0, the places at 1: the first row reads 1号位.
    this.leftPlaceTxt.text = this.rightPlaceTxt.text = `${index + 1}号位`;
    showSide(this.mine, mine, type);
    showSide(this.other, other, type);
  }
}

/**
 * Puts the side into its empty state first and overwrites it only if there is a hero, so a reused
 * row keeps no name or level of the hero before. A hero of level 80 with a big stage of 3 reads as
 * his name with +3 and 80级; at stage 0 the plus is left out.
 */
function showSide({ head, name, level, show }: Side, record: SlotPair['mine' | 'other'], type: number): void {
  const shown = record && shownHeroOf(record);
  show(shown, type);
  head.visible = shown !== null;
  name.text = '暂未上阵';
  level.text = '';
  if (!shown) return;
  const { hero } = shown;
  const stage = HeroDataCenter.getHeroBigStage(hero);
  // The head takes the record itself, not the ShownHero made from it. The record can't be null
  // here, since shown would then be null too.
  head.SetInfo(record!);
  name.text = `${ConfigManager.cfg_hero_baseCache.get(hero.type_id)?.name ?? ''}${stage > 0 ? `+${stage}` : ''}`;
  level.text = `${hero.level}级`;
}

/** Heroes themselves are shown with all that they wear; of what is missing there is the kind. */
function goodsOf({ equips }: ShownHero, type: number): readonly (GoodsVO | number)[] {
  const kinds = type === PowerCompareType.RIDE ? [ITEM_KIND_RIDE] : equip_kind_list;
  // The order follows the kinds and not the pieces, so the same cell means the same kind on both
  // sides. With kinds [a, b, c] and only a piece of kind b, the result is [a, piece, c].
  return kinds.map((kind) => equips.find((piece) => piece.kind === kind) ?? kind);
}

function skillsOfMount({ equips }: ShownHero): RideSkillItemVo[] {
  const mount = equips.find(({ kind }) => kind === ITEM_KIND_RIDE);
  if (!mount) return [];
  // skillOfMount counts the slots from 1, ride_slots from 0: slot 2 takes its level from
  // ride_slots[1]. A slot without a record gets level 0, so a mount has two cells in any case.
  return [1, 2].map((slot) => {
    const skill = skillOfMount(mount, slot);
    skill.setLevel(mount.ride_slots[slot - 1]?.skill_lv ?? 0);
    return skill;
  });
}
