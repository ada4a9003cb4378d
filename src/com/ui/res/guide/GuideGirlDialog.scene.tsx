import {
  Box,
  fill,
  grids,
  growing,
  Image,
  Label,
  Panel,
  RichText,
  RowGround,
  Screen,
  Sprite,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

const frame = { width: 680, height: 160 };
/** The present line. Whoever wants to read those before it again pulls them up from below. */
const talkHeight = frame.height + 32;

/** Somebody speaks: the figure stands behind the foot of the screen, where the words are. Stories share it. */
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
    <Image name="blackNext" skin="common/guide_next.png" centerX={0} bottom={200} />
    <Box name="boby" left={0} right={0} bottom={0} height={talkHeight}>
      <Sprite name="modelIcon" />
      <Image name="roleicon" anchorX={0.5} anchorY={1} width={624} height={572} />
      <Image name="foot" skin="res/ui/guide/foot.png" left={0} right={0} top={-90} bottom={0} />
      <Panel name="panel" x={20} width={frame.width} height={frame.height}>
        <VBox name="box" width={frame.width} gap={8}>
          <Box name="item" {...frame}>
            <Image name="txtBg" skin="res/ui/guide/guide_bg.png" sizeGrid={grids.panel} {...fill} />
            <RichText name="descHtml" width={frame.width - 72} leading={9} x={36} top={40} />
          </Box>
        </VBox>
      </Panel>
      <Image name="line" skin="res/ui/guide/line.png" width={600} centerX={0} y={24} />
      <RichText name="htmlTxt" width={600} fontSize={22} color="#ccae8d" leading={10} centerX={0} top={48} />
      <Box name="tiileBox" y={-38} width={260} height={66}>
        <Image name="titleBg" skin="res/ui/guide/name_bg.png" {...fill} />
        <Label name="npcNameTxt" style="name" color="onNightStrong" centerX={-8} centerY={0} />
      </Box>
      <Image name="guideNext" skin="common/guide_next.png" right={44} y={118} />
    </Box>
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
