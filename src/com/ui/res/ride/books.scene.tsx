/*
 * Lays out the skill books, the smelting and the rebirth of mounts: two popups with a list, a row
 * for each, and one full page. The rows are 588 wide and are not tied to their lists here.
 * RideRecycleDialog has its cards above 620 and a paper from there down to 24 above the bottom.
 * Its empty hint is centred on that paper: the paper's middle lies (620 - 24) / 2 = 298 below the
 * page's middle, whatever the page's height.
 */
import {
  Box,
  Check,
  EmptyTips,
  GoodsCell,
  Hills,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Panel,
  PlainPaper,
  Popup,
  RichText,
  RowGround,
  SectionTitle,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

/** The books of mount skills that the player has. */
export const RideSkillListDialog = (
  <Popup title="坐骑技能书" height={980}>
    <ListArea name="boxSkillList" left={26} right={26} top={100} bottom={44} empty="emptyView" />
  </Popup>
);

/**
 * The right column has two uses: boxRide fills it from 16 to 170, and btnLearn at 120 lies over
 * its lower part, so only one of them may be visible. The description wraps at 280 within a panel
 * that ends at 118, just above the reset button at 124; the panel keeps a fixed height of 62
 * however long the text is.
 */
export const RideSkillListItem = (
  <View width={588} height={186}>
    <RowGround />
    <Box name="boxSkillItem" width={120} height={140} left={16} top={20} />
    <Label name="lbSkillName" style="heading" left={150} top={20} />
    <Panel name="panel" width={290} height={62} left={150} top={56}>
      <RichText name="htmlSkillDesc" style="body" width={280} leading={6} wordWrap />
    </Panel>
    <Box name="boxRide" right={16} top={16} width={124} height={154}>
      <GoodsCell name="rideItem" centerX={0} top={0} />
      <TextButton name="btnGo" size="small" label="前 往" centerX={0} bottom={0} />
    </Box>
    <TextButton name="btnLearn" tone="yellow" size="small" label="学 习" right={16} top={120} />
    <TextButton name="btnReset" size="small" label="重 置" left={150} top={124} />
  </View>
);

/** Mounts to be ticked, which are then smelted together. */
export const RideLianhuaDialog = (
  <Popup title="坐骑炼化" height={980}>
    <Check name="showBox" label="隐藏已乘骑" left={36} top={100} />
    <TextButton name="skillShowBtn" size="small" label="技能预览" right={36} top={94} />
    <ListArea
      name="listBox"
      left={26}
      right={26}
      top={156}
      bottom={120}
      empty={{ name: 'imgNoAct', text: '主公，没有可炼化的坐骑哦~' }}
    />
    <TextButton name="btnAll" label="全 选" x={112} bottom={36} />
    <TextButton name="btnLianhua" tone="yellow" label="炼 化" x={352} bottom={36} />
  </Popup>
);

/**
 * The tick takes no touches itself, so a tap has to be handled by the row. The level has 90 before
 * the owner's name starts at 220, and neither label has a width limit.
 */
export const RideLianhuaItem = (
  <View width={588} height={116}>
    <RowGround name="colorBg" />
    <GoodsCell name="goodsItem" left={16} top={10} />
    <Label name="titleTxt" style="heading" left={130} top={18} />
    <Label name="lbLevel" style="strong" left={130} top={60} />
    <Label name="lbBelongHeroName" style="body" left={220} top={62} />
    <Image name="isWearImg" skin="ride/img_wearing.png" right={100} centerY={0} />
    <Check name="selectBtn" right={30} centerY={0} mouseEnabled={false} />
  </View>
);

/** Trained mounts on cards, and what the rebirth of the one in the middle gives back. */
export const RideRecycleDialog = (
  <Page title="坐骑重生">
    <NightPanel left={22} top={104} width={190} height={52} />
    <Check name="showBox" label="隐藏已乘骑" labelColors="#e0edfb" left={36} top={111} />
    <Box name="boxHerosSrc" left={0} right={0} top={230} height={290} />
    <TurnButtons names={['btnSrcLeft', 'btnSrcRight']} size={54} edge={22} top={350} />
    <PlainPaper left={22} right={22} top={620} bottom={24} mouseEnabled>
      <Hills bottom={136} />
    </PlainPaper>
    <EmptyTips name="emptyView" centerY={(620 - 24) / 2} />
    <Box name="footBox" left={22} right={22} top={620} bottom={24}>
      <SectionTitle text="重生返还" centerX={0} top={28} />
      <Box name="goodsList" left={30} right={30} top={96} height={216} />
      <TextButton name="rebirthBtn" tone="yellow" size="large" label="重 生" centerX={0} bottom={40} />
    </Box>
  </Page>
);
