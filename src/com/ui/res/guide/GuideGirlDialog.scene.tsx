import { Box, grids, growing, Image, Label, RichText, RowGround, Screen, Sprite, TextButton, View } from '../kit.tsx';
import { frame, Talk } from './talk.tsx';

/** Somebody speaks: the figure stands behind the foot of the screen, where the words are. Plots share it. */
export const GuideGirlDialog = (
  <Screen>
    <Image name="bg" anchor={0.5} scale={1.5} centerX={0} centerY={0} />
    <Image name="blackBg" skin="res/ui/guide/black.png" sizeGrid={grids.veil} />
    <RichText
      name="blackHtml"
      width={600}
      fontSize={40}
      color="onNightStrong"
      align="center"
      leading={10}
      centerX={0}
      centerY={0}
    />
    <Box name="blackLines" width={420} height={150} centerX={0} centerY={0}>
      <Image skin="res/ui/guide/line.png" width={420} top={0} />
      <Image skin="res/ui/guide/line.png" width={420} bottom={0} />
    </Box>
    <Image name="blackNext" skin="common/guide_next.png" centerX={0} bottom={200} />
    <Talk
      figures={
        <>
          <Sprite name="modelIcon" />
          <Image name="roleicon" anchorX={0.5} anchorY={1} width={624} height={572} />
        </>
      }
    >
      <Image name="line" skin="res/ui/guide/line.png" width={600} centerX={0} y={24} />
      <RichText name="htmlTxt" width={600} fontSize={22} color="#ccae8d" leading={10} centerX={0} top={48} />
    </Talk>
    <TextButton name="closeBtn" label="跳 过" size="small" right={20} top={76} />
  </Screen>
);

/** A line that was read already. */
export const GuideDialogueItem = (
  <View width={frame.width} height={76}>
    <RowGround />
    <Label name="nameTxt" style="heading" x={28} top={16} />
    <RichText name="descHtml" width={frame.width - 56} x={28} {...growing} leading={8} />
    <Image
      name="maskIcon"
      skin="common/guide_mask_bg.png"
      sizeGrid={grids.veil}
      left={2}
      right={2}
      top={2}
      bottom={2}
    />
  </View>
);
