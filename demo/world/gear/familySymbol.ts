import * as tables from '#core/config/allTables';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { Composition, FamilySymbolDataCenter } from '#modules/gear/familySymbol/FamilySymbolDataCenter';
import {
  m_bingfu_breed_tos,
  m_bingfu_compose_tos,
  m_bingfu_info_toc,
  m_bingfu_operate_tos,
  m_bingfu_shift_tos,
} from '#modules/gear/familySymbol/familySymbolMessages';
import { BreedType } from '#modules/gear/familySymbol/SymbolInfoVo';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { feature } from '../../server/World.ts';
import { amountCells, cellOf } from '../costs.ts';
import { attack, attributeCells, inWords } from '../items/attributes.ts';
import { gemOf } from '../items/gems.ts';
import { numbered } from '../rows.ts';
import { gainOfSuit, gainsOfStage, gemsOfSuit, suitStages, talentOf } from './symbolGains.ts';
import { compose, gemRecipes, operate } from './symbolGems.ts';
import {
  chargePrice,
  grow,
  highestStage,
  highestStar,
  levelForStage,
  levelForStar,
  stagePrice,
  starPrice,
} from './symbolGrowth.ts';
import { openRolls, shift, shiftPrice, shiftRows } from './symbolShifts.ts';
import { capOf, gainsTimes, openWeapons, weapons } from './symbols.ts';

const { KIND_SYMBOL_GEM, COST_SILVER } = ItemConst;
const { KEY_BREED_BREED, KEY_BREED_STAR, KEY_BREED_STAGE } = FamilySymbolDataCenter;

/** The results of making a legion weapon: item, colour, and chance in hundredths of a percent. */
const made = [
  [15_600_001, 3, 7000],
  [15_600_002, 4, 2500],
  [15_600_003, 5, 500],
] as const;

/** The legion weapons, which make all heroes stronger. */
export const familySymbol = feature()
  .system(id.SYMBOL, { name: '军团兵器', about: '以军团之力锻造神兵利器。', level: 20 })
  .icon(id.SYMBOL, { at: id.MAIN_ROLE, order: 40 })
  .help(
    82,
    '军团兵器',
    '兵器属性对全体武将生效。',
    '充能至上限后方可升星，升星可激活天赋。',
    '每件兵器可镶嵌四颗宝石，特殊宝石同类仅可镶嵌一颗。',
    '洗炼所得属性可择优替换。',
  )
  .sparseTable(tables.cfg_bingfu, weapons)
  .sparseTable(
    tables.cfg_bingfu_stage,
    weapons.flatMap(({ kind_id }) =>
      numbersFrom(0, highestStage).map((stage) => ({
        kind_id,
        stage,
        level_limit: levelForStage(stage),
        ...attributeCells(gainsOfStage(stage)),
        up_cost_1: cellOf(stagePrice(stage)),
        shift_cost_1: cellOf(shiftPrice),
      })),
    ),
  )
  .sparseTable(
    tables.cfg_bingfu_breed,
    numbersFrom(0, highestStar).flatMap((star) => [
      { type: BreedType.Charge, star, cost_1: cellOf(chargePrice), role_lv_limit: '0' },
      {
        type: BreedType.Star,
        star,
        ...attributeCells(gainsTimes(capOf(star, 1))),
        cost_1: cellOf(starPrice(star)),
        role_lv_limit: String(levelForStar(star)),
      },
    ]),
  )
  .sparseTable(
    tables.cfg_bingfu_talent,
    weapons.flatMap(({ kind_id }, place) =>
      numbersFrom(0, highestStar)
        .slice(1)
        .map((star) => ({ kind_id, id: star, star, ...attributeCells([talentOf(place, star)]) })),
    ),
  )
  .table(tables.cfg_bingfu_shift, shiftRows)
  .sparseTable(
    tables.cfg_bingfu_compose,
    gemRecipes.map(({ type_id, target, materials }) => ({
      item_id: type_id,
      target_item_id: target[0],
      ...amountCells('item_list_', materials),
    })),
  )
  .table(
    tables.cfg_bingfu_gem_suit,
    weapons.flatMap(({ kind_id }) =>
      suitStages.map((gem_stage) => ({
        kind_id,
        gem_stage,
        num: gemsOfSuit,
        // Without an attribute of its own, as the client adds up those of the weapon elsewhere.
        desc: `${gemsOfSuit}颗${gem_stage}阶宝石：全体武将${inWords([gainOfSuit(gem_stage)])}`,
      })),
    ),
  )
  .enter((player) => [new m_bingfu_info_toc({ equip_list: openWeapons(player) }), ...openRolls(player)])
  .habit(
    ...weapons.flatMap(({ kind_id }) =>
      [KEY_BREED_BREED, KEY_BREED_STAR, KEY_BREED_STAGE].map(
        (up_type) => new m_bingfu_breed_tos({ kind_id, up_type, up_times: 1 }),
      ),
    ),
  )
  .answer(m_bingfu_breed_tos, (request, player) => grow(player, request))
  .answer(m_bingfu_operate_tos, (request, player) => operate(player, request))
  .answer(m_bingfu_compose_tos, (request, player) => compose(player, request))
  .answer(m_bingfu_shift_tos, (request, player) => shift(player, request))
  .sparseTable(
    tables.cfg_item,
    made.map(([type_id, color]) => ({
      type_id,
      color,
      name: weapons[0].name,
      icon: 'glaive_1',
      kind: ItemConst.KIND_SYMBOL,
      sub_type: 1,
      nation: 1,
      sell_price: 100 * color,
      sell_price_type: COST_SILVER,
      ...attributeCells([[attack, 200 * color]], 'ft_attr_'),
      trans_attr: '0',
      params_list: '0',
    })),
  )
  .table(tables.cfg_bingfu_make, [
    {
      id: 1,
      name: weapons[0].name,
      ...numbered(
        'make_',
        made.map(([id, , chance]) => `${id}|${chance}`),
      ),
    },
  ])
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_CHANCE_DIALOG, () => tables.cfg_bingfu_makeCache.get(1)!)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_SHIFT_DIALOG, () => ({
    kind_id: weapons[0].kind_id,
    uid_list: [1, 8, 21],
  }))
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_GEM_DIALOG, () => KIND_SYMBOL_GEM + 1)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_STAR_UP_DIALOG, () => weapons[0].kind_id)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_ATTR_DIALOG, () => weapons[0].kind_id)
  .opensWith(ModuleCommand.OPEN_FAMILY_SYMBOL_TALENT_DIALOG, () => weapons[0].kind_id)
  .opensWith(ModuleCommand.OPEN_SYMBOL_COMPOSE_DIALOG, () => ({
    vo: GoodsVO.GetVoByTypeId(gemOf(1, 1)),
    tp: Composition.OfBag,
  }));
