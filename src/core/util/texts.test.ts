/*
 * Checks the helpers that turn game data into shown text and back: numbers, markup, signatures,
 * table cells, and the lists and maps around them. Many tests gather pairs of actual and wanted
 * values and hand them to expectTexts. Those that need table rows fill the shared ConfigManager
 * and must empty it again, as later tests read the same tables.
 */
import { createHash } from 'node:crypto';
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows, type Table } from '#core/config/table';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { MiscConst } from '#core/constants/MiscConst';
import { GameValues } from '#core/GameValues';
import { Point } from '#engine/geom/Point';
import { parseHtml } from '#engine/text/parseHtml';
import { ArrayUtil } from './ArrayUtil.ts';
import { ColorUtil } from './ColorUtil.ts';
import { HtmlUtil } from './HtmlUtil.ts';
import { MoneyTransformUtil } from './MoneyTransformUtil.ts';
import { hexMD5 } from './md5.ts';
import { ObjectUtil } from './ObjectUtil.ts';
import { StringUtil } from './StringUtil.ts';

/** Each text beside the one it should be. */
function expectTexts(cases: readonly (readonly [shown: unknown, wanted: unknown])[]): void {
  // Compares all pairs in one go, so that a failure shows every wrong text and not just the first.
  expect(cases.map(([shown]) => shown)).toEqual(cases.map(([, wanted]) => wanted));
}

test('large numbers are rounded, money is cut', () => {
  // Taken off their classes, these methods are called without a `this` and must not rely on one.
  const { numberToString, powerFormat, powerFormat2 } = StringUtil;
  const { MoneyFormat } = MoneyTransformUtil;
  // 12,500 is 1.25万 and rounds up to 1.3万, but money of 129,999 is cut to 12.9万, so it never reads
  // as more than there is. A zero after the point goes in some formats (1万) and stays in others
  // (10.0万).
  expectTexts([
    [numberToString(9999), '9999'],
    [numberToString(10_000), '1万'],
    [numberToString(12_500), '1.3万'],
    [numberToString(99_999), '10万'],
    [numberToString(123_456_789), '1.2亿'],
    [numberToString(150_000_000, 0), '1.5亿'],
    [numberToString(-500), '-500'],
    [powerFormat(99_999), '99999'],
    [powerFormat(100_000), '10.0万'],
    [powerFormat(123_456_789), '12346万'],
    [powerFormat2(999_999), '999999'],
    [powerFormat2(1_234_567), '123.5万'],
    [MoneyFormat(99_999), '99999'],
    [MoneyFormat(120_500), '12万'],
    [MoneyFormat(129_999), '12.9万'],
    [MoneyFormat(129_999, false), '12万'],
    [MoneyFormat(99_999_999), '9999.9万'],
    [MoneyFormat(999_999_999), '9.9亿'],
    [MoneyFormat(1_234_567_890), '12亿'],
    [MoneyTransformUtil.silverToOtherstring(120_500), '12万钱币'],
    [GameValues.getMoneyTransfer(10), '10元'],
    [GameValues.showGoldName('礼包{0}', '{1001,5}'), '礼包5'],
    [GameValues.showGoldName('礼包{0}', '0'), '礼包{0}'],
    [GameValues.Num2String(123_456), '12.3万'],
    [GameValues.Num2String(100_500), '10万'],
    [GameValues.Num2String(100_500, 2), '10.05万'],
    [GameValues.Num2String(120_000, 1, false), '12.0万'],
    [GameValues.Num2String(1_234_567_890, 2), '12.34亿'],
    [GameValues.Num2StringK(1200), '1.2K'],
  ]);
});

test('Chinese numerals, and lengths in which a Chinese character counts twice', () => {
  // Numerals are spelled out up to 99; 100 and more stay digits. getStrLen counts 关 as two, while
  // shorten counts whole characters: 赵云😀 makes three, and the face isn't split.
  expectTexts([
    [
      [0, 10, 12, 20, 35, 99, 100, 110].map((number) => StringUtil.numberToCN(number)).join(),
      '零,十,十二,二十,三十五,九十九,100,110',
    ],
    [StringUtil.numberToCN(35, 2), '叁拾伍'],
    [StringUtil.getStrLen('a关'), 3],
    [['赵云', '赵云😀子龙'].map((name) => StringUtil.shorten(name, 3)).join(), '赵云,赵云😀...'],
    [StringUtil.removeChinese('a关1'), 'a1'],
    [StringUtil.getCareerByName('攻击型武将'), 3],
    [StringUtil.trim(' a b\t'), 'ab'],
  ]);
});

test('values fill their places one after another, whatever they hold', () => {
  // A place inside a value is filled by the values after it: 'a{1}' followed by {1} turns into
  // 'abb'. '$&' must come through as it is, though String.replace gives it a meaning in a
  // replacement string.
  expectTexts([
    [StringUtil.Format('{0}/{0}', 3), '3/3'],
    [StringUtil.Format('{0}{1}', 'a{1}', 'b'), 'abb'],
    [StringUtil.Format('{0}', '$&'), '$&'],
  ]);
});

test('lines of names and values', () => {
  const line = "<font color='#ffffff'>攻击</font><font color='#ffffff'>";
  // tipwapper differs from wapper by the gap before the value; without a name it leaves out both
  // the name and the gap.
  expectTexts([
    [HtmlUtil.wapper('攻击', 5), `${line}5</font>\n`],
    [HtmlUtil.tipwapper('攻击', 5), `${line}      5</font>\n`],
    [HtmlUtil.tipwapper('', 5), "<font color='#ffffff'>5</font>\n"],
    [HtmlUtil.fontBr('攻击'), '攻击\n'],
    [HtmlUtil.ReplaceSpHtml('<b>1</b>'), 'b1/b'],
    [ColorUtil.GetColorHtmlFontSize(5, '#fff', 18), "<span style='font-size:18px;color:#fff'>5</span>"],
    [ColorUtil.AttrInnerHTML('攻击', 5, '#fff'), "攻击：<font color='#fff'>5</font><br/>"],
  ]);
});

test('what a player typed stays text in markup', () => {
  const name = `<img src='x'></img>&"关羽"`;
  // The name is escaped before the colour tags go around it, or they would be escaped as well. As
  // img counts as an element here, an unescaped tag would show up as one instead of as text.
  const shown = parseHtml(ColorUtil.GetColorHtml(HtmlUtil.escape(name), ColorUtil.RED), (tag) => tag === 'img');
  expect(shown.map(({ text, element }) => element ?? text)).toEqual([name]);
});

test('platforms find the signature of a nickname right, also with a face in it', () => {
  for (const name of ['lord', '赵云', '赵云😀']) {
    // Node's latin1 keeps the low byte of each UTF-16 unit, just as hexMD5 does when it stores
    // char codes in a Uint8Array: 赵, U+8D75, becomes 0x75.
    expect(hexMD5(name)).toBe(createHash('md5').update(name, 'latin1').digest('hex'));
  }
});

test('numbers and names of a description are coloured', () => {
  const shown = ColorUtil.ReplaceAttrHtml('攻击+15%，获得【破甲】', false, '#fff');
  expect(shown).toBe("攻击+<font color='#fff'>15%</font>，获得<font color='#fff'>【破甲】</font>");
  // What already has a colour keeps it, and the digits within the tag's own #ff2020 must not be
  // taken for numbers.
  const own = "攻击+<font color='#ff2020'>15%</font><br/>";
  expect(ColorUtil.ReplaceAttrHtml(`${own}3回合`, false, '#fff')).toBe(`${own}<font color='#fff'>3</font>回合`);
});

test('cells with several values, also broken ones', () => {
  const entries = (cell: string) => XmlFormatVo.GetVoArr(cell).map(({ id, vlaue1 }) => [id, vlaue1]);
  // Ids are read as numbers, while values stay strings.
  const both = [
    [1001, '5'],
    [1002, '3'],
  ];
  // The same two entries are read with or without braces and brackets, and even with a brace lost
  // and a stray quote. An entry of {0} is dropped without harm to its neighbours.
  expectTexts([
    [entries('{1001,5}|{1002,3}'), both],
    [entries('[{1001,5},{1002,3}]'), both],
    [entries('1001,5|1002,3'), both],
    [entries('{1001,5|"1002,3'), both],
    [entries('0'), []],
    [entries('{1001,5}|{0}|{1002,3}'), both],
    [XmlFormatVo.GetVo('{1001,5,2,7}'), { id: 1001, key: '', vlaue1: '5', vlaue2: '2', vlaue3: '7' }],
    [XmlFormatVo.GetVo('刀').id > 0, false],
    [XmlFormatVo.GetArr('{1,2}|{3,4}', true), [1, 2, 3, 4]],
  ]);
});

test('a setting follows its row, unless the row holds nonsense', () => {
  const { cfg_misc_config } = ConfigManager;
  // Read before the rows are there, as this is the value that 'many', which is no number, must
  // fall back to.
  const standard = MiscConst.max_friend_list;
  fillTable(cfg_misc_config, [
    { key: 'max_friend_list', value: 'many' },
    { key: 'hero_immolate_trans_limit', value: '[6,7]' },
  ]);
  expect([MiscConst.max_friend_list, MiscConst.hero_immolate_trans_limit]).toEqual([standard, [6, 7]]);
  forgetRows(cfg_misc_config as Table);
});

test('lists are sorted by several fields, maps by their keys as numbers', () => {
  const heroes = [
    { id: 2, base: { level: 5 } },
    { id: 1, base: { level: 5 } },
    { id: 3, base: { level: 9 } },
  ];
  // Levels go down and ids go up: 9 comes first, then the two heroes of level 5 as 1 and 2.
  ArrayUtil.sortArrayByKeys(heroes, ['base.level', 'id'], [true, false]);
  expect(heroes.map(({ id }) => id)).toEqual([3, 1, 2]);
  // Sorted as text, 10 would come before 2.
  expect(ArrayUtil.getArrByMapSortKey(new Map([10, 2, 33].map((key) => [key, `k${key}`])))).toEqual([
    'k2',
    'k10',
    'k33',
  ]);
});

test('elements are found, taken out and listed by what they hold', () => {
  const heroes = [1, 2, 1].map((star, index) => ({ id: 9 - index, base: { star } }));
  const idsOf = (list: readonly { id: number }[]) => list.map(({ id }) => id);
  // With 4 and 5, a list of 7 is filled up to 10 and one of 2 only to 4, while one of 5 stays as
  // it is.
  const grid = (length: number) => {
    const list: unknown[] = new Array(length).fill(0);
    ArrayUtil.repair(list, 4, 5);
    return list.length;
  };
  // The order of the cases matters, as removeObjByKey takes hero 8 out of the list itself. That
  // the list then reads 9, 7 also shows that sortArrayByKey, with its last argument true, left it
  // unsorted. In the last case the object itself would list 2.5 after 10, since JavaScript puts
  // whole-number keys first.
  expectTexts([
    [ArrayUtil.findObjByKey(heroes, 'base.star', 2)?.id, 8],
    [ArrayUtil.findObjByKey(heroes, 'base.star', 3), undefined],
    [ArrayUtil.findAllObjChildIndex(heroes, 'base.star', 1), [0, 2]],
    [idsOf(ArrayUtil.findAllObjChildList(heroes, 'base.star', 1)), [9, 7]],
    [ArrayUtil.getMapByArray(heroes, 'id').get(7), heroes[2]],
    [idsOf(ArrayUtil.sortArrayByKey(heroes, 'id', false, true)), [7, 8, 9]],
    [idsOf([...heroes].sort(ArrayUtil.funSortObjectEscendingById)), [7, 8, 9]],
    [ArrayUtil.removeObjByKey(heroes, 'id', 8), true],
    [ArrayUtil.removeObjByKey(null, 'id', 8), false],
    [idsOf(heroes), [9, 7]],
    [[7, 2, 5].map(grid), [10, 4, 5]],
    [ArrayUtil.getNumberArr(5, 2), [5, 4, 3, 2]],
    [ArrayUtil.getNumberArr(3, 3, [1]), [1, 3]],
    [ArrayUtil.getArrByObjSortKey({ '10': 'ten', '2': 'two', '2.5': 'more' }), ['two', 'more', 'ten']],
  ]);
});

test('copies share nothing with what they were made of', () => {
  const hero = { id: 1, skills: [{ level: 2 }], none: null };
  const copy = ObjectUtil.clone(hero);
  // Changes a nested object, which a shallow copy would still share with the original.
  copy.skills[0].level = 3;
  expect([hero.skills[0].level, copy.none]).toEqual([2, null]);
  expect([...ObjectUtil.sortMap(new Map([10, 2, 33].map((key) => [String(key), 0]))).keys()]).toEqual([
    '2',
    '10',
    '33',
  ]);
});

test('tiles are points, and ways have directions', () => {
  // A tile number is x times 10,000 plus y: 1,230,045 stands for 123 and 45.
  const points = GameValues.GetTileXyList([1_230_045, 20_001]).map(({ x, y }) => [x, y]);
  const direction = (x: number, y: number) => ({ ...GameValues.Normalize(x, y, new Point()) });
  expect(points).toEqual([
    [2, 1],
    [123, 45],
  ]);
  // A way of almost no length gets no direction, rather than being stretched to length 1.
  expect([direction(0, -5), direction(0, 0.000001)]).toEqual([
    { x: 0, y: -1 },
    { x: 0, y: 0 },
  ]);
});
