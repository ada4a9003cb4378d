import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import subsetFont from 'subset-font';
import { firstWords } from '../../demo/server/endpoints.ts';

/**
 * What the first screens say beyond the words of their own script: what operators write there, the city's signs, and the
 * names and single characters of the first fights and guides.
 */
const othersWords = [
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。',
  firstWords,
  '占星台 皇宫 神将祭坛 铁匠铺 马厩 酒馆 竞技场 秘境商店 排行榜 跨服战 回收 解锁',
  '今日特惠 完美名将碎片 任君挑选 主要任务 敌人 翻牌 相送 活动 处理 青衫客',
  '刘备 仁德载世 关羽 青龙偃月 张飞 长坂怒吼 赵云 七进七出 马超 西凉铁骑 黄忠 百步穿杨 黄月英 关平 太史慈 黄巾力士 弓手',
  '董卓 酒池肉林 吕布 天下无双 华雄 汜水骁骑 张角 苍天已死 袁绍 四世三公 荒村 断桥 箭坡 符水滩 于吉',
  '平春路辛苦这座池从起便由执掌末随左外寇容去肃清半尽散百姓夹道果然虚传过对那还缺杆常赵子胆等明他纵横次花既投率蓟令众征捷',
  '验让看与币非昨比胜此再讨着俘虏说夜灯死引姑娘别恙老认错了师你手抖杀累吧喝碗',
].join('');

const face = /@font-face\{[^}]*?url\(\.\/([^)]+)\)[^}]*?unicode-range:([^}]+)\}/g;

/**
 * Every text has characters in many of the font's parts, and each part is large. What the first screens say stands in the
 * style sheet itself; the parts are behind it for everything else, such as the names of players.
 */
export async function embedFirstFonts(folder: string, scripts: readonly Buffer[]): Promise<void> {
  const words = new Set([...(othersWords + Buffer.concat(scripts))].map((letter) => letter.codePointAt(0)!));
  const file = path.join(folder, readdirSync(folder).find((name) => name.endsWith('.css'))!);
  const rules = await Promise.all(
    [...readFileSync(file, 'utf8').matchAll(face)].map(async ([rule, part = '', ranges = '']) => {
      const codes = codesOf(ranges);
      const said = codes.filter((code) => words.has(code));
      if (said.length === 0) return rule;
      const letters = String.fromCodePoint(...said);
      const font = await subsetFont(readFileSync(path.join(folder, part)), letters, { targetFormat: 'woff2' });
      const address = `data:font/woff2;base64,${font.toString('base64')}`;
      // The client knows by this word what has come already, and unpacks it before a text needs it.
      const embedded = rule.replace('font-display:swap', 'font-display:block');
      const others = codes.filter((code) => !words.has(code));
      return (
        embedded.replace(`./${part}`, address).replace(ranges, rangesOf(said)) + rule.replace(ranges, rangesOf(others))
      );
    }),
  );
  const styles = rules.join('');
  rmSync(file);
  writeFileSync(path.join(folder, `fonts-${createHash('md5').update(styles).digest('hex').slice(0, 8)}.css`), styles);
}

/** Reads ranges as style sheets write them: "U+4E00-4E0F,U+4F?,U+5000". */
function codesOf(ranges: string): number[] {
  return ranges.split(',').flatMap((range) => {
    const [from = '', to = from] = range.replace('U+', '').split('-');
    const [first, last] = [from.replaceAll('?', '0'), to.replaceAll('?', 'F')].map((hex) => Number.parseInt(hex, 16));
    return Array.from({ length: last - first + 1 }, (_, place) => first + place);
  });
}

function rangesOf(codes: readonly number[]): string {
  return codes.map((code) => `U+${code.toString(16)}`).join();
}
