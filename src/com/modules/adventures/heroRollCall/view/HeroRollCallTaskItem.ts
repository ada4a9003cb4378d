/*
 * Draws a mission and serves its button, which takes a reward that is ready and otherwise leads to
 * where the mission can be done. UpdateItem stores the task for the click handler, while the
 * mission's state is asked of the data center each time. The function go picks the destination
 * from the task's link, with trainee and mountOf finding the hero or mount to open there.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { SystemAccess } from '#core/SystemAccess';
import { StringUtil } from '#core/util/StringUtil';
import { openFrom, wayBackHere } from '#core/wayBack';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { showHero } from '#modules/heroes/hero/showHero';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { isReady } from '#modules/start/mission/missions';
import { showMissionStatus } from '#modules/start/mission/showMissionStatus';
import { HeroRollCallTaskItemUI } from '#res/herorollcall/HeroRollCallTaskItemUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { HeroRollCallDataCenter } from '../HeroRollCallDataCenter.ts';

type Task = ConfigManager.cfg_hero_rollcall_task;

const { EQUIP_RIDE_LIST, HERO_INFO, RIDE_FORGE } = PanelEventConstants;

/** A mission of a stage. */
export class HeroRollCallTaskItem extends HeroRollCallTaskItemUI {
  private task!: Task;
  private rewards!: UIGoodsListViewH;
  private progress!: UIProgressBar;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.72);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.bar);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      const center = HeroRollCallDataCenter.instance;
      // The state is read at the tap, as the mission may have become ready since the row was
      // drawn.
      if (isReady(center.getTaskInfoById(this.task.id))) center.m_simp_mission_fetch_tos(this.task.id);
      else go(this.task);
    });
  }

  UpdateItem({ data: task }: UIListItemData<Task>): void {
    this.task = task;
    const mission = HeroRollCallDataCenter.instance.getTaskInfoById(task.id);
    // ext_type isn't a hero's type in every mission: for mounts, go reads it as the mount's type.
    // The name found here is used only where the text has a {0}.
    const hero = ConfigManager.cfg_hero_baseCache.get(task.ext_type);
    this.txtDesc.text = task.desc.includes('{0}') ? StringUtil.Format(task.desc, hero?.name ?? '') : task.desc;
    this.rewards.array = GoodsVO.GetPItemToVos(mission.rewards);
    this.progress.SetValue(mission.cur_progress, task.ext_num);
    showMissionStatus(mission.status, {
      button: this.btnGet,
      stamp: this.imgFetched,
      progress: this.bar,
      take: '领 取',
      leadsOn: SystemAccess.leadsOn(task.skip_link),
    });
  }
}

/** Leads to the screen on which the mission can be done. */
function go({ skip_link, hero_skip_link, ext_type, skip_close }: Task): void {
  const closing = skip_close ? ModuleCommand.CLOSE_HERO_ROLLCALL_TASK_DIALOG : null;
  // A link of "12|3" gives system 12 and page 3; a bare "12" gives page 0.
  const [system, page = 0] = skip_link.split('|').map(Number);
  if (system === HERO_INFO && hero_skip_link) {
    // The way back is noted while the task dialog is still open, hence before the closing command
    // below. If the dialog stays open, null is passed, as there is nothing to return to.
    openFrom(closing && wayBackHere(), () => showHero(hero_skip_link, page));
    if (closing) DispatchManager.dispatchEvent(closing);
  } else if (system === RIDE_FORGE) {
    // The forge needs a mount to work on. If the player has none of this type, he is led to the
    // list of mounts instead.
    const goods = mountOf(ext_type);
    if (goods) SystemAccess.gotoSystemPanel(skip_link, closing, { goods, type: page });
    else SystemAccess.gotoSystemPanel(String(EQUIP_RIDE_LIST), closing);
  } else SystemAccess.gotoSystemPanel(skip_link, closing, system === HERO_INFO ? { hero: trainee() } : null);
}

/** The first hero who can gain a level now. */
function trainee() {
  const { instance: heroes } = HeroDataCenter;
  // If no hero can gain a level the result is undefined, and the panel is opened without a chosen
  // hero.
  return heroes.hero_list.find((hero) => heroes.IsCanLevelUpdate(hero));
}

/** A mount of the type: one that a hero rides, or else one from the bag. */
function mountOf(typeId: number) {
  const { ITEM_KIND_RIDE } = ItemConst;
  // For a hero without a mount the empty array adds nothing, so no gaps get into the list.
  const ridden = HeroDataCenter.instance.hero_list.flatMap(
    ({ hero_id }) => HeroEquipManager.instance.getHeroEquipbyKind(hero_id, ITEM_KIND_RIDE) ?? [],
  );
  // Ridden mounts come first because find stops at the first match: of two mounts of a type, the
  // one in use is preferred to the one in the bag.
  const mounts = [...ridden, ...GoodsManager.instance.GetBagEquipListByKind(ITEM_KIND_RIDE)];
  return mounts.find((mount) => mount.typeId === typeId) ?? null;
}
