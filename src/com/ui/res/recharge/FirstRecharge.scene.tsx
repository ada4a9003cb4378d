import {
  Box,
  embedded,
  fill,
  HBox,
  Image,
  Label,
  ListArea,
  NightBox,
  NightPanel,
  Popup,
  RowGround,
  TextButton,
  TurnButtons,
  View,
} from '../kit.tsx';

const chooser = { width: 330, height: 72 };
const Demonstrations = embedded('FirstRechargeFightSelectView', chooser);

/** The gifts for a first payment, tier by tier: who comes, what it costs, and what each day brings. */
export const FirstRechargeDialog = (
  <Popup title="首充豪礼" height={1010}>
    <ListArea name="tabBox" horizontal left={36} right={36} top={92} height={64} />
    <Box name="poster" left={30} right={30} top={156} height={430}>
      <Image skin="res/ui/firstRecharge/bg.png" {...fill} />
      {/* The hem of the figure, which ends straight, lies below the edge. */}
      <Box name="heroBox" size={10} left={150} bottom={-20} />
      <HBox align="center" right={24} top={70} gap={8}>
        <Image skin="firstRecharge/img_pay.png" />
        <Image name="moneyImg" />
      </HBox>
      {/* Narrow, as her hand reaches out beside it. */}
      <NightBox right={10} top={150} width={184} height={64}>
        <HBox align="center" centerX={0} centerY={0} gap={8}>
          <Label style="picture" text="立得" />
          <Image skin="common/gold.png" size={40} />
          <Label name="goldTxt" style="picture" fontSize={28} color="yellow" />
        </HBox>
      </NightBox>
      <TextButton name="btnFight" size="small" label="观看演武" right={24} bottom={24} />
      <Demonstrations name="fights" right={24} bottom={92} visible={false} />
    </Box>
    <ListArea name="dayBox" horizontal left={32} right={32} top={602} height={250} />
    <TurnButtons size={44} edge={4} top={704} />
    <TextButton name="btnGet" tone="yellow" size="large" centerX={0} bottom={40} />
  </Popup>
);

/** Fights that show how strong the hero of a tier is. */
export const FirstRechargeFightSelectView = (
  <View {...chooser}>
    <NightPanel {...fill} />
    <ListArea name="fightBox" horizontal left={10} right={10} top={10} height={52} />
  </View>
);

export const FirstRechargeSelectItem = (
  <View width={98} height={52}>
    <RowGround />
    <Label name="nameTxt" style="strong" centerX={0} centerY={0} />
  </View>
);

/** What one day brings. */
export const FirstRechargeRewardItem = (
  <View width={138} height={246}>
    <RowGround />
    <Label name="titleTxt" style="note" weight={700} width={130} align="center" wordWrap centerX={0} top={14} />
    <Box name="rewardBox" width={80} height={168} centerX={0} top={66} />
  </View>
);
