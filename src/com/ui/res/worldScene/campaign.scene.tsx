import { Button, Dialog, Sprite, TopInsAuto } from '../kit.tsx';

/** The land of the campaign, with what lies fixed above it. */
export const WorldSceneDialog = (
  <Dialog width={720} height={1280} top={0} bottom={0}>
    <Sprite name="container" />
    <TopInsAuto name="topIns" title="天下征途" top={0} />
    <Button name="skipBtn" skin="worldMap/btn_skip.png" width={96} height={56} right={20} top={104} visible={false} />
    <Button name="btnSmallMap" skin="worldMap/btn_map.png" width={86} height={86} right={22} bottom={34} />
  </Dialog>
);
