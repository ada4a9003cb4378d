import { Box, Image, Label, Screen } from '../kit.tsx';

const column = { width: 40, gap: 92, fontSize: 34 };

const opening = [
  '汉室倾颓 天下大乱',
  '黄巾蔽野 烽烟四起',
  '董卓入京 群雄并立',
  '英雄辈出 逐鹿中原',
  '乱世之中 君当何为',
];
const closing = ['六将合力 大破虎牢', '飞将败走 天下震动', '乱世方起 大业未成', '愿随主公 再定山河'];

interface Story {
  readonly name: string;
  readonly lines: readonly string[];
  /** What the story tells first, in large letters above its lines. */
  readonly title?: string;
}

/** Lines from top to bottom, the first one at the right, as books were written. */
const Lines = ({ name, lines, title }: Story) => (
  <Box name={name} width={(lines.length - 1) * column.gap + column.width} height={440} centerX={0} top={250}>
    {title && <Image skin={title} centerX={0} top={-150} />}
    {lines.map((line, index) => (
      <Label
        part={`txt${index + 1}`}
        style="title"
        fontSize={column.fontSize}
        color="onNightStrong"
        stroke={3}
        strokeColor="#2b1a14"
        wordWrap
        leading={6}
        text={line.replace(' ', '\n\n')}
        width={column.width}
        x={(lines.length - 1 - index) * column.gap}
      />
    ))}
  </Box>
);

/** The words before and after the opening story's fight. */
export const PlotGameStartDialog = (
  <Screen>
    <Image name="maskImg" />
    <Image name="bgimg" centerX={0} centerY={0} />
    <Lines name="startBox" lines={opening} />
    <Lines name="endBox" lines={closing} title="plot/won.png" />
    <Image name="skip" skin="plot/tiaoguo.png" centerX={0} bottom={120} />
  </Screen>
);
