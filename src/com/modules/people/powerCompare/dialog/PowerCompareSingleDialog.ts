/*
 * Shows one system of both players in detail. The type given to onOpen picks the title, the panel
 * behind the button, the row class and the source of the rows: hero pairs, weapon pairs, or what
 * the compare functions of collections make of the rival's profile. The rival's side comes from
 * that profile alone, so nothing is requested here.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_sweapon } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { MasterDataCenter } from '#modules/gear/master/MasterDataCenter';
import { SweaponVo } from '#modules/gear/master/SweaponVo';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { PowerCompareSingleDialogUI } from '#res/powerCompare/PowerCompareSingleDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { AnyItemView } from '#ui/lists/UIListItemData';
import type { m_role_look_profile_toc } from '../../role/roleMessages.ts';
import { compareCharts, compareSouls, compareSymbols } from '../collections.ts';
import { comparisons, PowerCompareType } from '../PowerCompareType.ts';
import type { Detail } from '../powerCompareEvents.ts';
import { showRivals } from '../showRivals.ts';
import { PowerCompareHeroItem, type SlotPair } from '../view/PowerCompareHeroItem.ts';
import { PowerCompareMasterWeaponItem, type WeaponPair } from '../view/PowerCompareMasterWeaponItem.ts';
import { PowerCompareSymbolItem } from '../view/PowerCompareSymbolItem.ts';
import { PowerCompareValueItem } from '../view/PowerCompareValueItem.ts';
import { PowerCompareZhenTuItem } from '../view/PowerCompareZhenTuItem.ts';

const slots = [0, 1, 2, 3, 4, 5];

/** One system of both players: what their heroes have, place by place, or what they themselves have collected. */
export class PowerCompareSingleDialog extends PowerCompareSingleDialogUI {
  private panel!: number;
  private rival!: Detail['roleInfo'];

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('powerCompare', 'bg_2.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, () => {
      // While the system is still closed to the player the dialog stays open; otherwise it closes
      // before the panel is shown.
      if (!SystemAccess.isSysOpen(this.panel)) return;
      this.close();
      SystemAccess.gotoSystemPanelById(this.panel, 0, ModuleCommand.CLOSE_POWER_COMPARE_DIALOG);
    });
  }

  override onOpen({ type, roleInfo }: Detail): void {
    // The type has to be one of comparisons: for another one there is no system, and reading its
    // panel throws.
    const system = comparisons.find((one) => one.type === type)!;
    this.panel = system.panel;
    this.topIns.title = `${system.title}对比`;
    // Has to be set before Refresh, which reads the profile from it.
    this.rival = roleInfo;
    this.Refresh();
    if (type === PowerCompareType.SWEAPON) this.listOf(PowerCompareMasterWeaponItem).array = weaponsOf(roleInfo);
    else if (type === PowerCompareType.ZHENTU) {
      // Charts and symbols fill two lists, the entries in one box and the summed-up values in
      // another; the other systems use listBox alone.
      const { entries, values } = compareCharts(roleInfo.zhentu_info);
      this.listOf(PowerCompareZhenTuItem, this.entryBox).array = entries;
      this.listOf(PowerCompareValueItem, this.valueBox).array = values;
    } else if (type === PowerCompareType.BINGFU) {
      const { entries, values } = compareSymbols(roleInfo.bingfu_info);
      this.listOf(PowerCompareSymbolItem, this.entryBox).array = entries;
      this.listOf(PowerCompareValueItem, this.valueBox).array = values;
    } else if (type === PowerCompareType.ZHU_HUN) {
      this.listOf(PowerCompareValueItem).array = compareSouls(roleInfo.casting_info);
    } else {
      const rows = this.listOf(PowerCompareHeroItem);
      // Each row gets the type as the parameter of UpdateItem and chooses by it what to show of a
      // hero, so it is set before the rows are.
      rows.parameter = type;
      rows.array = heroesOf(roleInfo);
    }
  }

  protected override Refresh(): void {
    showRivals(this, this.rival.profile);
  }

  private listOf<Row extends AnyItemView>(row: new () => Row, box = this.listBox): UIList<Row> {
    const rows = UIList.SetUIList(this, box, row);
    rows.SetSpace(0, 8);
    return rows;
  }
}

/**
 * Gives one pair for each of the six places, even where both are empty. With a fighter_id_list of
 * [7, 0, 9], slot 2 looks for hero_id 9 in hero_list; a place whose id isn't found there gets
 * null, which the row shows as 暂未上阵.
 */
function heroesOf({ fighter_id_list, hero_list }: m_role_look_profile_toc): SlotPair[] {
  const { instance: heroes } = HeroDataCenter;
  const own = heroes.getLineUpListByType(HeroDataCenter.LINE_UP_FIGHT);
  return slots.map((slot) => {
    const other = hero_list.find(({ hero_info }) => hero_info.hero_id === fighter_id_list[slot]);
    return { mine: heroes.getHero(own[slot] ?? 0), other: other ?? null };
  });
}

/**
 * The rows follow the configured weapons with is_open above 0, not what the players own, so a
 * weapon that neither has is still listed. If the rival's list holds a type twice, the last one
 * counts.
 */
function weaponsOf({ weapon_info }: m_role_look_profile_toc): WeaponPair[] {
  return [...ConfigManager.cfg_sweaponCache.values()]
    .filter(({ is_open }) => is_open > 0)
    .map(({ type_id }) => ({
      typeId: type_id,
      mine: MasterDataCenter.instance.getIdToSweapon(type_id),
      other: rivalsWeapon(weapon_info.all_weapons.findLast((weapon) => weapon.type_id === type_id)),
    }));
}

/**
 * A missing weapon has to become null, not undefined: PowerCompareMasterWeaponItem greys a cell
 * only on null.
 */
const rivalsWeapon = (weapon?: p_sweapon) => (weapon ? new SweaponVo(weapon, { isMy: false }) : null);
