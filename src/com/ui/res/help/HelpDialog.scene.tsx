import { CloseHint, Dialog, Panel, PaperPanel, RichText } from '../kit.tsx';

const [width, height] = [640, 940];

/** A text on a sheet that is as high as it. */
export const HelpDialog = (
  <Dialog width={width} height={height}>
    <PaperPanel name="bg" width={width} mouseEnabled>
      <CloseHint centerX={0} bottom={-48} />
    </PaperPanel>
    <Panel name="contentBox" x={36} width={width - 72}>
      <RichText name="content" width={width - 72} />
    </Panel>
  </Dialog>
);
