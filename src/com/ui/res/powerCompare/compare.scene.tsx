import {
  Box,
  GoodsCell,
  HeroHead,
  Label,
  ListArea,
  NightBox,
  Page,
  ProgressBar,
  RoleHead,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** The player on the left, the other one on the right. */
const Rivals = () => (
  <NightBox left={22} right={22} top={104} height={150}>
    <RoleHead name="myHead" left={24} top={28} />
    <Label name="myNameTxt" style="picture" left={136} top={40} />
    <Label name="myPowerTxt" style="picture" fontSize={24} color="yellow" left={136} top={80} />
    <Label style="title" text="VS" centerX={0} centerY={0} />
    <RoleHead name="otherHead" right={24} top={28} />
    <Label name="otherNameTxt" style="picture" right={136} top={40} />
    <Label name="otherPowerTxt" style="picture" fontSize={24} color="yellow" right={136} top={80} />
  </NightBox>
);

/** Two players, system by system. */
export const PowerCompareDialog = (
  <Page title="战力对比">
    <Rivals />
    <ListArea name="listBox" left={22} right={22} top={270} bottom={126} />
  </Page>
);

export const PowerCompareItem = (
  <View width={676} height={120}>
    <RowGround />
    <Label name="titleTxt" style="heading" centerX={0} top={14} />
    <ProgressBar name="myBar" width={220} height={24} left={22} top={62} />
    <TextButton name="btnGo" size="small" label="详 情" centerX={0} bottom={10} />
    <ProgressBar name="otherBar" width={220} height={24} right={22} top={62} />
  </View>
);

/** One system of both players in detail. */
export const PowerCompareSingleDialog = (
  <Page title="战力对比">
    <Rivals />
    <ListArea name="listBox" left={22} right={22} top={270} bottom={210} />
    <TextButton name="btnGo" tone="yellow" size="large" label="前往提升" centerX={0} bottom={126} />
  </Page>
);

const Side = ({ side }: { side: 'left' | 'right' }) => (
  <Box width={330} height={128} {...{ [side]: 0 }}>
    <HeroHead name={`${side}Head`} scale={0.86} left={14} top={12} />
    <Label name={`${side}NameTxt`} style="strong" left={110} top={16} maxWidth={134} />
    <Label name={`${side}LevelTxt`} style="note" left={250} top={20} />
    <ListArea name={`${side}Box`} horizontal left={108} top={50} width={216} height={66} />
  </Box>
);

/** The heroes on the same place of both line-ups. */
export const PowerCompareHeroItem = (
  <View width={676} height={128}>
    <RowGround />
    <Side side="left" />
    <Side side="right" />
  </View>
);

/** A value of both players. */
export const PowerCompareValueItem = (
  <View width={676} height={64}>
    <RowGround />
    <Label name="leftTxt" style="strong" left={40} centerY={0} />
    <Label name="nameTxt" style="heading" centerX={0} centerY={0} />
    <Label name="rightTxt" style="strong" right={40} centerY={0} />
  </View>
);

/** A divine weapon, as far as each of the players has it. */
export const PowerCompareMasterWeaponItem = (
  <View width={676} height={128}>
    <RowGround />
    <GoodsCell name="leftItem" left={24} centerY={0} />
    <Label name="leftTxt" style="body" left={136} centerY={0} />
    <Label name="nameTxt" style="heading" centerX={0} centerY={0} />
    <Label name="rightTxt" style="body" right={136} centerY={0} />
    <GoodsCell name="rightItem" right={24} centerY={0} />
  </View>
);
