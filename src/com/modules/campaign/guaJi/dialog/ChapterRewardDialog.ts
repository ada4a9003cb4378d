import { ConfigManager } from '#core/config/ConfigManager';
import type { p_kv } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { ChapterRewardDialogUI } from '#res/guaJi/ChapterRewardDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { ChapterRewardItem } from '../view/ChapterRewardItem.ts';

/** Distance from the top of a reward to the bar on which it stands. */
const footOfReward = -140;

const rowOf = (id: number) => ConfigManager.cfg_main_battle_chapterCache.get(id);
const chapterOf = (entry: p_kv | undefined) => rowOf(entry?.key ?? 0)?.chapter ?? 0;

/** The rewards for won chapters, along a bar. All that wait are taken together. */
export class ChapterRewardDialog extends ChapterRewardDialogUI {
  private bar!: UIProgressBar;

  protected override initUI(): void {
    this.bar = UIProgressBar.SetUIProgressBar(this, this.boxProgress);
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc, 22, null, 8, 'center');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => GuaJiDataCenter.instance.m_main_battle_chapter_fetch_tos(0));
  }

  protected override Refresh(): void {
    const { chapter_info_list: entries, curPassChapter: done, numOfChapterReward } = GuaJiDataCenter.instance;
    // The bar begins at the chapter of the last reward before the shown ones.
    const start = rowOf((entries[0]?.key ?? 0) - 1)?.chapter ?? 0;
    this.bar.SetValue(done - start, chapterOf(entries.at(-1)) - start);
    this.placeRewards(entries);
    this.htmlDesc.innerHTML = promiseOf(entries, done);
    this.btnGet.gray = numOfChapterReward === 0;
    this.btnGet.mouseEnabled = !this.btnGet.gray;
  }

  private placeRewards(entries: readonly p_kv[]): void {
    this.rewards.destroyChildren();
    const step = this.boxProgress.width / entries.length;
    for (const [index, entry] of entries.entries()) {
      const item = this.rewards.addChild(new ChapterRewardItem());
      const scale = Math.min(1, step / item.width);
      item.scale(scale);
      item.pos(step * (index + 1) - (item.width * scale) / 2, footOfReward * scale);
      item.show(entry);
    }
  }
}

/** Names the rewards that can be taken, or the next one and how many chapters it still needs. */
function promiseOf(entries: readonly p_kv[], done: number): string {
  const ready = entries.filter(({ val }) => val === MissionStatus.Ready);
  if (ready.length > 0) return `领取奖励：${namesOf(ready)}`;
  const next = entries.find(({ val }) => val === MissionStatus.Running);
  if (!next) return '';
  const left = ColorUtil.GetColorHtml(String(chapterOf(next) - done), ColorUtil.FONT_GREEN);
  return `再通关${left}章,即可领取奖励：${namesOf([next])}`;
}

function namesOf(entries: readonly p_kv[]): string {
  const goods = GoodsVO.GetSumGoodsVo(entries.flatMap(({ key }) => GoodsVO.parseRewards(rowOf(key) ?? {})));
  return goods.map(({ name, showUINum }) => `${name}x${showUINum}`).join(', ');
}
