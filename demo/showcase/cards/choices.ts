import { textColor } from '#core/util/palette';
import { grids } from '#demo/art/palette';
import type { Sprite } from '#engine/display/Sprite';
import { CheckBox } from '#engine/ui/CheckBox';
import { ComboBox } from '#engine/ui/ComboBox';
import { RadioGroup } from '#engine/ui/RadioGroup';
import { button, card, row, text } from '../look.ts';

const boxSkin = 'login/btnSelect.png';

/** Buttons, check boxes, radio groups and combo boxes, with a line that tells the last choice. */
export function choicesCard(): Sprite {
  const report = text('body', '请选择');
  const tell = (what: string) => () => {
    report.text = what;
  };
  const disabled = button('Blue', '未 开 启', tell('不会发生'));
  disabled.disabled = true;
  return card(
    '按钮与选择',
    row(16, button('Blue', '取 消', tell('取消')), button('Yellow', '确 认', tell('确认')), disabled),
    row(32, checkBox('自动战斗', report), checkBox('跳过动画', report)),
    row(32, nations(report), chapters(report)),
    report,
  );
}

function checkBox(label: string, report: { text: string }): CheckBox {
  const box = new CheckBox(boxSkin, label);
  box.stateNum = 3;
  box.labelColors = textColor.onPaper;
  box.on('change', null, () => {
    report.text = `${label}：${box.selected ? '开' : '关'}`;
  });
  return box;
}

function nations(report: { text: string }): RadioGroup {
  const group = new RadioGroup();
  group.skin = boxSkin;
  group.labels = '魏,蜀,吴';
  for (const radio of group.children as CheckBox[]) {
    radio.stateNum = 3;
    radio.labelColors = textColor.onPaper;
  }
  group.selectedIndex = 1;
  group.on('change', null, () => {
    report.text = `国家：${group.labels.split(',')[group.selectedIndex]}`;
  });
  return group;
}

function chapters(report: { text: string }): ComboBox {
  const box = new ComboBox('common/content_bg.png', '第一章,第二章,第三章,第四章,第五章,第六章,第七章,第八章');
  box.sizeGrid = grids.nightPanel.join();
  box.size(200, 48);
  box.labelColors = textColor.onNight;
  box.visibleNum = 5;
  box.selectedIndex = 0;
  box.on('change', null, () => {
    report.text = box.selectedLabel;
  });
  return box;
}
