import type { Sprite } from '#engine/display/Sprite';
import { Box } from '#engine/ui/Box';
import { Clip } from '#engine/ui/Clip';
import { Image } from '#engine/ui/Image';
import { Label } from '#engine/ui/Label';
import { RichText } from '#engine/ui/RichText';

/** What a label is likely to show, by a word in its name; names are as long as the game allows. */
const texts: [RegExp, string][] = [
  [/desc|tips?txt|content|rule/i, '每日首次登录可领取一次奖励'],
  [/family|legion/i, '青衫军团'],
  [/name/i, '诸葛青衫客'],
  [/time|date|cd/i, '12:34:56'],
  [/power|zhanli/i, '386.2万'],
  [/lv|level/i, 'Lv.120'],
  [/cost|price|count|num|val|have/i, '9999.9万'],
  [/rank/i, '128'],
  [/title/i, '标 题'],
];

const pictures: [RegExp, string][] = [
  [/head/i, 'res/goods/1001.png'],
  [/skill/i, 'res/ui/skill/1001.png'],
  [/frame|colorBg/i, 'common/itemBg4.png'],
  [/star/i, 'common/star_1.png'],
  [/nation/i, 'common/nation_2.png'],
  [/icon|goods|item|img/i, 'res/goods/2001.png'],
];

/** Larger pictures would only hide the rest. */
const largestSample = 300;

/**
 * Gives empty labels and pictures something to show, and places that code fills their names, so that a scene can be judged
 * before its code exists.
 */
export function fillSamples(node: Sprite): void {
  for (const child of [...node.children]) {
    if (child instanceof RichText) child.innerHTML ||= pick(texts, child.name) ?? '示例文字';
    else if (child instanceof Label) child.text ||= pick(texts, child.name) ?? '示例文字';
    else if (child instanceof Clip) child.value ||= '1234';
    else if (child instanceof Image) fillPicture(child);
    else if (child instanceof Box && child.children.length === 0) outline(child);
    else fillSamples(child);
  }
}

function fillPicture(image: Image): void {
  const size = Math.max(image.width, image.height);
  if (!image.skin && size > 0 && size <= largestSample) image.skin = pick(pictures, image.name) ?? '';
}

function outline(box: Box): void {
  const { width, height } = box;
  if (width === 0 || height === 0) return;
  box.graphics.drawRect(0, 0, width, height, '#b08650', 0.15);
  const name = new Label(box.name);
  Object.assign(name, { fontSize: 16, color: '#b08650', x: 6, y: 4 });
  box.addChild(name);
}

const pick = (samples: [RegExp, string][], name: string) => samples.find(([word]) => word.test(name))?.[1];
