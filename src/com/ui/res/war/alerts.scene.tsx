import {
  Box,
  Check,
  FramedHead,
  GoodsCell,
  HBox,
  Image,
  Label,
  Popup,
  PopupList,
  Poster,
  RichText,
  RowGround,
  TextButton,
  VBox,
  View,
} from '../kit.tsx';

/** Where the player's legion is needed. Wars come and go while he reads: the window keeps its height, whatever is listed. */
export const WarCityTipDialog = (
  <Popup title="城战信息" height={960}>
    <Poster event="legions" width={588} height={245} centerX={0} top={90} />
    <PopupList name="list" top={346} bottom={176} height={438} empty="emptyTips" />
    <Check name="cbox" label="领地不显示进攻路线" left={40} bottom={130} />
    <Check name="selectBox" label="今日不再自动弹出" right={40} bottom={130} />
    <TextButton name="btnGo" label="托管作战" tone="yellow" size="large" centerX={0} bottom={46} />
  </Popup>
);

/** A city that is fought for, or an order of the legion. */
export const WarCityTipItem = (
  <View width={588} height={112}>
    <RowGround />
    <FramedHead name="headImg" size={84} left={14} centerY={0} />
    <Image name="myStatusIcon" left={6} top={4} visible={false} />
    <HBox left={98} top={12} gap={2}>
      {/* Wide enough for the two characters of hordes. */}
      <Box name="flagBox" size={70}>
        <Image name="flagIcon" size={70} />
        <Label name="flagTxt" style="picture" fontSize={16} centerX={5} centerY={-13} />
      </Box>
      <VBox gap={6}>
        <Label name="titleTxt" style="heading" />
        <RichText name="html" style="body" fontSize={18} width={290} leading={4} />
      </VBox>
    </HBox>
    <GoodsCell name="goods" scale={0.62} right={144} top={26} visible={false} />
    <TextButton name="lineupBtn" size="small" right={14} centerY={0} />
  </View>
);
