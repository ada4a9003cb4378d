/*
 * Writes one long page from top to bottom, once, in initUI. nextLine is the cursor that all parts
 * share: put places a part at it without moving it, and each add method then moves it past what it
 * has added. The order of the calls is therefore the order on the page.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { textColor, textStyles } from '#core/util/palette';
import type { Component } from '#engine/ui/Component';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';
import { LotteryNormalRewardShowUI } from '#res/lottery/LotteryNormalRewardShowUI';
import { arrivalOf } from '../heroCalendar.ts';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';

const { TYPE_LOTTERY_0, TYPE_LOTTERY_1 } = LotteryDataCenter;

const rulesPage = 35;
const pools = [
  { title: '普通招募', kind: TYPE_LOTTERY_0 },
  { title: '高级招募', kind: TYPE_LOTTERY_1 },
];

/** Where the columns begin. */
const chances = { name: 110, weight: 410 };

/** The chances of the normal and the high recruitment, from top to bottom. */
export class LotteryNormalRewardShowDialog extends LotteryNormalRewardShowUI {
  /** Where the next line goes. */
  private nextLine = 5;

  protected override initUI(): void {
    // The cursor starts at 5; a title takes 52 for its plate and 12 for the gap, so the rules
    // begin at 69.
    this.addTitle('掉落概率');
    this.addRules(ConfigManager.cfg_game_descCache.get(rulesPage)?.desc ?? '');
    for (const { title, kind } of pools) {
      this.addTitle(title);
      for (const row of ConfigManager.cfg_lottery_showCache.get(kind) ?? []) this.addChance(row);
      this.nextLine += 10;
    }
  }

  private addTitle(text: string): void {
    const plate = new Image('lottery/bg_title.png');
    plate.size(300, 52);
    const label = createLabel(text, 'heading');
    label.color = textColor.gold;
    label.centerX = label.centerY = 0;
    plate.addChild(label);
    this.put(plate, (this.panel.width - plate.width) / 2);
    this.nextLine += plate.height + 12;
  }

  private addRules(html: string): void {
    const text = new RichText();
    text.width = this.panel.width - 10;
    text.fontSize = textStyles.body.size;
    text.color = textStyles.body.color;
    text.innerHTML = html;
    this.put(text, 5);
    // The height depends on how the text wraps, so it is read only after width, font size and
    // content are set.
    this.nextLine += text.height + 20;
  }

  private addChance({ hero_id, show_name, weight }: ConfigManager.cfg_lottery_show): void {
    const arrival = arrivalOf(hero_id);
    const name = createLabel(arrival ? `${show_name}（${arrival}）` : show_name, 'body');
    // Leaves 410 - 110 - 10 = 290 for the name, so that a long one with its arrival ends 10 short
    // of the weight.
    name.maxWidth = chances.weight - chances.name - 10;
    this.put(name, chances.name);
    this.put(createLabel(weight, 'body'), chances.weight);
    this.nextLine += 34;
  }

  /**
   * Leaves the cursor alone so that two parts can share a line, as a name and its weight do.
   */
  private put(part: Component, x: number): void {
    this.panel.addChild(part).pos(x, this.nextLine);
  }
}

function createLabel(text: string, style: 'heading' | 'body'): Label {
  const label = new Label(text);
  label.fontSize = textStyles[style].size;
  label.weight = textStyles[style].weight;
  label.color = textStyles[style].color;
  return label;
}
