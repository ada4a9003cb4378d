import { Box, fill, grids, Image, Label, Panel, RichText, VBox } from '../kit.tsx';

type Parts = Parameters<typeof Box>[0]['children'];

export const frame = { width: 680, height: 160 };
const talkHeight = frame.height + 32;

/**
 * What somebody says, at the foot of guides and stories; `TalkLines` fills it. Whoever wants to read the lines before it
 * again pulls them up from below. `figures` stand behind the words, and `children` on them.
 */
export const Talk = ({ figures, children }: { figures?: Parts; children?: Parts }) => (
  <Box name="boby" left={0} right={0} bottom={0} height={talkHeight}>
    {figures}
    <Image name="foot" skin="res/ui/guide/foot.png" left={0} right={0} top={-90} bottom={0} />
    <Panel name="panel" x={20} width={frame.width} height={frame.height}>
      <VBox name="box" width={frame.width} gap={8}>
        <Box name="item" {...frame}>
          <Image name="txtBg" skin="res/ui/guide/guide_bg.png" sizeGrid={grids.panel} {...fill} />
          <RichText name="descHtml" width={frame.width - 72} leading={9} x={36} top={40} />
        </Box>
      </VBox>
    </Panel>
    {children}
    <Box name="tiileBox" y={-38} width={260} height={66}>
      <Image name="titleBg" skin="res/ui/guide/name_bg.png" {...fill} />
      <Label name="npcNameTxt" style="name" color="onNightStrong" centerX={-8} centerY={0} />
    </Box>
    <Image name="guideNext" skin="common/guide_next.png" right={44} y={118} />
  </Box>
);
