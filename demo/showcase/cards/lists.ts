import { qualityText } from '#core/util/palette';
import { grids } from '#demo/art/palette';
import type { Sprite } from '#engine/display/Sprite';
import { Panel } from '#engine/ui/Panel';
import { card, column, contentWidth, framed, picture, row, text } from '../look.ts';

const names = ['关羽', '张飞', '赵云', '马超', '黄忠', '诸葛亮', '庞统', '魏延', '姜维', '徐庶'];

/** Lists and panels that are longer than their boxes: to be dragged, thrown, and scrolled with the wheel. */
export function listsCard(): Sprite {
  const ranking = scrolling(320, column(6, ...names.map(rankRow)));
  ranking.vScrollBarSkin = 'login/vscroll.png';
  const shelf = scrolling(96, row(12, ...names.map((_, index) => picture(`common/itemBg${index % 7}.png`))));
  shelf.direction = 'horizontal';
  return card('列表', ranking, shelf);
}

function scrolling(height: number, content: Sprite): Panel {
  const panel = new Panel();
  panel.size(contentWidth, height);
  panel.addChild(content);
  return panel;
}

function rankRow(name: string, index: number): Sprite {
  const place = index < 3 ? picture(`common/rank_${index + 1}.png`) : text('heading', `${index + 1}`);
  const label = text('heading', name);
  label.color = qualityText[6 - (index % 6)];
  const power = text('figure', `${(98 - index * 7) * 100}万`);
  const content = row(0, place);
  content.size(contentWidth - 60, 60);
  const line = framed('common/content_bg2.png', grids.listRow, 16, content);
  line.addChildren(label.pos(110, 32), power.pos(440, 32));
  return line;
}
