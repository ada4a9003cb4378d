import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { legionHooks } from '../role/legionHooks.ts';

/** A filled template: with its links for the chat, and for the marquee, where nothing can be tapped. */
interface FilledTemplate {
  msg: string;
  bcText: string;
}

/** Takes the next parameter. Players may have written it: it is plain text, at most with colours of its own. */
type Next = (isColored?: boolean) => string;
/** One text for chat and marquee, or one for each. */
type Piece = string | readonly [msg: string, bcText: string];

const { font, link } = HtmlUtil;
// Filled templates stand on light grounds and on dark ones: these colours can be read on both.
const { FONT_GREEN, FONT_GREEN_2, FONT_RED, GOLD } = ColorUtil;
const green = (text: string) => font(text, FONT_GREEN_2);
const amount = (value: string, text: string) => (Number(value) > 0 ? font(text, GOLD) : '');
const difficulties = ['', '简单', '普通', '噩梦'];

const pieces: Readonly<Record<string, (next: Next) => Piece>> = {
  role: (next) => {
    const name = next();
    const id = next();
    return [link(font(name, FONT_GREEN), `role:${id}`), green(name)];
  },
  family: (next) => {
    const name = font(`【${next()}】`, FONT_RED);
    const id = Number(next());
    return [link(name, `family:${id}`), name];
  },
  silver: (next) => {
    const value = next();
    return amount(value, `${MoneyTransformUtil.MoneyFormat(Number(value))}铜币`);
  },
  exp: (next) => {
    const value = next();
    return amount(value, `${value}经验`);
  },
  gold: (next) => {
    const value = next();
    return amount(value, `${value}钻石`);
  },
  string: (next) => green(next()),
  string_yellow: (next) => font(next(), GOLD),
  string_color: (next) => next(true),
  int: (next) => green(next()),
  num: (next) => green(`x${next()}`),
  number: (next) => green(next()),
  money: (next) => green(`${GameValues.gold(Number(next()))}元`),
  family_title: (next) => legionHooks.getTitleName(Number(next())),
  join_family: (next) => [link(green('点击加入'), `join_family:${next()}`), ''],
  invite_team_boss: (next) => {
    const boss = next();
    const team = next();
    const row = ConfigManager.cfg_team_bossCache.get(Number(boss));
    if (!row) console.error(`cfg_team_boss can not find ${boss}`);
    return [row ? link(green(`${row.name}  加入>`), `join_boss:${boss}:${team}`) : '', ''];
  },
  war_share: (next) => [link(green('点击查看'), `war_share:${next()}:${next()}:${next()}`), ''],
  hero_type_id: (next) => {
    const hero = ConfigManager.cfg_hero_baseCache.get(Number(next()));
    if (!hero) return '';
    const name = font(hero.name, ColorUtil.GetQualityToColor(hero.color));
    return [link(name, `hero_type_id:${hero.type_id}`), name];
  },
  item: (next) => {
    const item = ConfigManager.cfg_itemCache.get(Number(next()));
    return item ? link(font(item.name, ColorUtil.GetQualityToColor(item.color)), `item:${item.type_id}`) : '';
  },
  difficulty: (next) => [difficulties[Number(next())] ?? '', ''],
  prefix: (next) => HtmlUtil.getPrefixHtml(Number(next())),
};

/** A link to a panel within a template: link_文字_1057 or link_文字_1057_2. */
const isPanelLink = (piece: string) => piece.includes('link_');

function panelLink(piece: string): string {
  const [, text = '', ...ids] = piece.split('_');
  return link(green(text), `open_panel:${ids.slice(0, 2).join('|')}`);
}

/** Fills the templates of the server's announcements, of ready-made chat lines and of logs. */
export class StringReplaceUtil {
  /** A template is text and pieces between bars, most of which take parameters: "|role|攻下了|string|". */
  static parseStr(template: string, params: readonly string[]): FilledTemplate {
    let used = 0;
    const next: Next = (isColored = false) => {
      const value = params[used++] ?? '';
      return isColored ? HtmlUtil.onlyColors(value) : HtmlUtil.escape(value);
    };
    const filled = template
      .split('|')
      .filter((piece) => piece !== '' && piece !== 'null')
      .map((piece) => fill(piece, next));
    const join = (place: 0 | 1) => filled.map((piece) => (typeof piece === 'string' ? piece : piece[place])).join('');
    return { msg: join(0), bcText: join(1) };
  }
}

function fill(piece: string, next: Next): Piece {
  if (Object.hasOwn(pieces, piece)) return pieces[piece](next);
  return isPanelLink(piece) ? panelLink(piece) : piece;
}
