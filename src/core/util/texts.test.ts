import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows, type Table } from '#core/config/table';
import { XmlFormatVo } from '#core/config/XmlFormatVo';
import { MiscConst } from '#core/constants/MiscConst';
import { GameUtil } from '#core/GameUtil';
import { parseHtml } from '#engine/text/parseHtml';
import { ArrayUtil } from './ArrayUtil.ts';
import { ColorUtil } from './ColorUtil.ts';
import { HtmlUtil } from './HtmlUtil.ts';
import { MoneyTransformUtil } from './MoneyTransformUtil.ts';
import { StringUtil } from './StringUtil.ts';

/** Each text beside the one it should be. */
function expectTexts(cases: readonly (readonly [shown: unknown, wanted: unknown])[]): void {
  expect(cases.map(([shown]) => shown)).toEqual(cases.map(([, wanted]) => wanted));
}

test('large numbers are rounded, money is cut', () => {
  const { numberToString, powerFormat, powerFormat2 } = StringUtil;
  const { MoneyFormat } = MoneyTransformUtil;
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
    [GameUtil.Num2String(123_456), '12.3万'],
    [GameUtil.Num2String(100_500), '10万'],
    [GameUtil.Num2String(100_500, 2), '10.05万'],
    [GameUtil.Num2String(120_000, 1, false), '12.0万'],
    [GameUtil.Num2String(1_234_567_890, 2), '12.34亿'],
    [GameUtil.Num2StringK(1200), '1.2K'],
  ]);
});

test('Chinese numerals, and lengths in which a Chinese character counts twice', () => {
  expectTexts([
    [[0, 10, 12, 20, 35, 99, 100, 110].map(StringUtil.numberToCN).join(), '零,十,十二,二十,三十五,九十九,100,110'],
    [StringUtil.getStrLen('a关'), 3],
    [StringUtil.getCareerByName('攻击型武将'), 3],
    [StringUtil.trim(' a b\t'), 'ab'],
  ]);
});

test('values fill their places one after another, whatever they hold', () => {
  expectTexts([
    [StringUtil.Format('{0}/{0}', 3), '3/3'],
    [StringUtil.Format('{0}{1}', 'a{1}', 'b'), 'abb'],
    [StringUtil.Format('{0}', '$&'), '$&'],
  ]);
});

test('what a player typed stays text in markup', () => {
  const name = `<img src='x'></img>&"关羽"`;
  const shown = parseHtml(ColorUtil.GetColorHtml(HtmlUtil.escape(name), ColorUtil.RED), (tag) => tag === 'img');
  expect(shown.map(({ text, element }) => element ?? text)).toEqual([name]);
});

test('numbers and names of a description are coloured', () => {
  const shown = ColorUtil.ReplaceAttrHtml('攻击+15%，获得【破甲】', false, '#fff');
  expect(shown).toBe("攻击+<font color='#fff'>15%</font>，获得<font color='#fff'>【破甲】</font>");
});

test('cells with several values, also broken ones', () => {
  const entries = (cell: string) => XmlFormatVo.GetVoArr(cell).map(({ id, vlaue1 }) => [id, vlaue1]);
  const both = [
    [1001, '5'],
    [1002, '3'],
  ];
  expectTexts([
    [entries('{1001,5}|{1002,3}'), both],
    [entries('[{1001,5},{1002,3}]'), both],
    [entries('1001,5|1002,3'), both],
    [entries('{1001,5|"1002,3'), both],
    [entries('0'), []],
    [XmlFormatVo.GetVo('{1001,5,2,7}'), { id: 1001, key: '', vlaue1: '5', vlaue2: '2', vlaue3: '7' }],
    [XmlFormatVo.GetVo('刀').id > 0, false],
    [XmlFormatVo.GetArr('{1,2}|{3,4}', true), [1, 2, 3, 4]],
  ]);
});

test('a setting follows its row, unless the row holds nonsense', () => {
  const { cfg_misc_config } = ConfigManager;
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
  ArrayUtil.sortArrayByKeys(heroes, ['base.level', 'id'], [true, false]);
  expect(heroes.map(({ id }) => id)).toEqual([3, 1, 2]);
  expect(ArrayUtil.getArrByMapSortKey(new Map([10, 2, 33].map((key) => [key, `k${key}`])))).toEqual([
    'k2',
    'k10',
    'k33',
  ]);
});
