import { Talk } from '../guide/talk.tsx';
import { Box, grids, Image, Screen, Sprite, TextButton } from '../kit.tsx';

/** Those who speak, and those who listen. */
const Figures = () => (
  <Box name="figures" left={0} right={0} top={0} height={0}>
    <Image name="roleLeft" anchorX={0.5} anchorY={1} width={624} height={572} x={190} />
    <Image name="roleRight" anchorX={0.5} anchorY={1} width={624} height={572} x={530} scaleX={-1} />
    <Sprite name="d3_modelIcon" />
  </Box>
);

/** A scene of the campaign's story, in which two speak. */
export const ScriptDialog = (
  <Screen>
    <Image name="bg" />
    <Image name="maskImg" skin="common/guide_mask_bg.png" sizeGrid={grids.veil} />
    <Talk figures={<Figures />} />
    <TextButton name="btnSkip" label="跳 过" size="small" right={20} top={76} />
  </Screen>
);
