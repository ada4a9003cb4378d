/*
 * Compares the stable's present level with the next one and sends the request to raise it. The
 * level and the price come from stableinfo in RideDataCenter, the chances and the training time
 * from the config table. onOpen asks the server for fresh info and at the same time draws what is
 * already known.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import type { Box } from '#engine/ui/Box';
import type { Label } from '#engine/ui/Label';
import { RideStableDialogUI } from '#res/ride/RideStableDialogUI';
import { showCosts } from '../costs.ts';
import { RideDataCenter, StableWork } from '../RideDataCenter.ts';

/** Raises the level of the stable: more of its mounts are noble, and they are trained sooner. */
export class RideStableDialog extends RideStableDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.RIDE_STABLE_RES;
    this.panelBgURL = `${UrlConfig.RIDE_URL}stable_bg.png`;
  }

  protected override initUI(): void {
    this.silverExpend1.isNotShowTips = this.silverExpend2.isNotShowTips = true;
    this.silverExpend1.payAt(this.updateBtn);
    // Hidden until Refresh has a level to show, so the unfilled labels of the layout don't appear.
    this.infoBox.visible = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.updateBtn, () => RideDataCenter.instance.m_ride_stable_op_tos(StableWork.Upgrade));
  }

  override onOpen(): void {
    RideDataCenter.instance.m_ride_stable_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { stableinfo, canRaiseStable } = RideDataCenter.instance;
    // On the first opening the info may not have come yet. The box then stays hidden until a
    // Refresh that finds it.
    if (!stableinfo) return;
    const { level, up_cost } = stableinfo;
    // At level 5 these are the rows 5 and 6. A missing row for the next level means the stable is
    // at its highest, and the lines below then swap the next column and the button for the picture
    // that says so.
    const [now, next] = [level, level + 1].map((one) => ConfigManager.cfg_ride_stable_upgradeCache.get(one));
    this.infoBox.visible = true;
    this.desc.text = `马\n厩\nLv.${level}`;
    if (now) showChances(this.nowshow, now);
    if (next) showChances(this.nextshow, next);
    this.nextshow.visible = this.updateBtn.visible = next !== undefined;
    this.maxImg.visible = next === undefined;
    // At the highest level an empty list is passed, so that up_cost isn't shown for a step that
    // doesn't exist.
    showCosts(this.silverExpend1, next ? up_cost : []);
    this.SetRedPoint(this.updateBtn, canRaiseStable);
  }
}

/**
 * The keys are the names of the labels inside the box. Both columns are filled by this function,
 * so each needs a Label under each of these names; the cast doesn't check that.
 */
function showChances(box: Box, row: ConfigManager.cfg_ride_stable_upgrade): void {
  const lines: Readonly<Record<string, string>> = {
    att1: `紫马驯养概率：${row.n_rate}%`,
    att2: `橙马驯养概率：${row.r_rate}%`,
    att3: `红马驯养概率：${row.sr_rate}%`,
    att4: `金马驯养概率：${row.ssr_rate}%`,
    usetime: `驯养时间：${DateUtil.GetDhOrHM(row.total_time)}`,
  };
  for (const [name, text] of Object.entries(lines)) (box.getChildByName(name) as Label).text = text;
}
