import { CloseHint, Dialog, grids, Image, Panel, RichText } from '../kit.tsx';

const [width, height] = [640, 940];

/** A text on a sheet that is as high as it. */
export const HelpDialog = (
  <Dialog width={width} height={height}>
    <Image name="bg" skin="common/sub_bg.png" sizeGrid={grids.panel} width={width} mouseEnabled>
      <CloseHint centerX={0} bottom={-48} />
    </Image>
    <Panel name="contentBox" x={36} width={width - 72}>
      <RichText name="content" width={width - 72} />
    </Panel>
  </Dialog>
);
