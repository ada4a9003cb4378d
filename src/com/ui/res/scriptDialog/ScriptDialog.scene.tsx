import { Box, grids, Image, Panel, Screen, Sprite, TextButton } from '../kit.tsx';

const talk = { width: 680, height: 430, bottom: 40 };
/** Figures stand behind the talk. */
const ground = talk.height + talk.bottom - 30;

/** A scene of the campaign's story: two who speak, and what they have said, the newest on top. */
export const ScriptDialog = (
  <Screen>
    <Image name="bg" />
    <Image name="maskImg" skin="common/guide_mask_bg.png" sizeGrid={grids.veil} />
    <Box name="figures" left={0} right={0} bottom={ground} height={0}>
      <Image name="roleLeft" anchorX={0.5} anchorY={1} width={624} height={572} x={190} />
      <Image name="roleRight" anchorX={0.5} anchorY={1} width={624} height={572} x={530} scaleX={-1} />
      <Sprite name="d3_modelIcon" />
    </Box>
    <Panel name="panel" centerX={0} {...talk} />
    <TextButton name="btnSkip" label="跳 过" size="small" right={20} top={76} />
  </Screen>
);
