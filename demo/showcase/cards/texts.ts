import type { Sprite } from '#engine/display/Sprite';
import { RichText } from '#engine/ui/RichText';
import { card, contentWidth, row, styled, type TextKind, text } from '../look.ts';

const story = `<font color='#b52a18'>曹操</font>引兵渡河，<span style='font-size:24px;color:#2e7fc5'>赵云</span>单骑救主。\
<br/>详见<a href='event:长坂坡'>长坂坡</a>与<a href='event:赤壁'>赤壁之战</a>，首通可得\
<img src='common/gold.png' width='30' height='30'/><font color='#97480f'>500</font>。`;

/** Labels in the client's styles, and a text with links. */
export function textsCard(): Sprite {
  const kinds: TextKind[] = ['name', 'heading', 'figure', 'strong', 'body', 'note', 'picture'];
  const chosen = text('note', '点击文中的链接');
  const rich = styled('body', new RichText());
  rich.width = contentWidth;
  rich.lineHeight = 34;
  rich.innerHTML = story;
  rich.on('link', null, (target: string) => {
    chosen.text = `已选择：${target.replace('event:', '')}`;
  });
  return card('文字', row(18, ...kinds.map((kind) => text(kind, '三国志'))), rich, chosen);
}
