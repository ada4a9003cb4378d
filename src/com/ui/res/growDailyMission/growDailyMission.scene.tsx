/*
 * Lays out a row of five tabs, a count with its rule, and the list of levels. The night panel
 * follows tabPanel and starts at 304, before that ends at 334, so it lies over the lower edge of
 * the tabs' area. In a level's row, txtNeedLevel and waitsTxt share one spot below the button, so
 * only one of them can be read at a time.
 */
import {
  Box,
  fill,
  Image,
  Label,
  ListArea,
  NightPanel,
  Page,
  Panel,
  RichText,
  Spent,
  TextButton,
  View,
} from '../kit.tsx';

/** The day's copies: a tab for each kind above its levels. */
export const GrowDailyMissionPanel = (
  <Page title="日常副本">
    <Panel name="tabPanel" direction="horizontal" left={0} right={0} top={88} height={246} />
    <NightPanel width={340} height={58} centerX={0} top={304} />
    <RichText name="htmlNumTip" width={340} centerX={0} top={307} />
    <Label name="ruleTxt" style="night" fontSize={18} maxWidth={324} centerX={0} top={334} />
    <ListArea name="listBox" left={22} right={22} top={368} bottom={126} />
  </Page>
);

/**
 * The gap of 8 between tabs is written out twice, in the x of a tab and in the width of the whole
 * row.
 */
const tab = { width: 128, height: 160 };

/**
 * The mark of the selected tab comes before the icon and so lies behind it. The lock text starts
 * at the foot of the box, at 25 + 160 = 185 of the view's 240.
 */
const Tab = ({ place }: { place: number }) => (
  <Box name={`tab${place}`} {...tab} x={(place - 1) * (tab.width + 8)} y={25}>
    <Image part="selected" skin="growDailyMission/selected.png" size={112} centerX={0} y={14} visible={false} />
    <Image part="icon" skin={`growDailyMission/tab_${place}.png`} size={120} centerX={0} y={20} />
    <Label
      part="lock"
      fontSize={22}
      weight={700}
      color="badOnNight"
      stroke={3}
      strokeColor="#000000"
      width={tab.width}
      align="center"
      y={tab.height}
    />
  </Box>
);

/**
 * The fifth tab starts at 4 * 136 = 544 and ends at 672, which is the width given here. A sixth
 * would need a new picture and a new width as well.
 */
export const GrowDailyMissionTabView = (
  <View width={5 * tab.width + 4 * 8} height={240}>
    {[1, 2, 3, 4, 5].map((place) => (
      <Tab place={place} />
    ))}
  </View>
);

/** A level: how hard it is, what it brings, and the way in. */
export const GrowDailyMissionItem = (
  <View width={676} height={142}>
    <NightPanel {...fill} />
    <Image name="imgMark" skin="growDailyMission/recommended.png" visible={false} />
    <Image name="imgLevel" x={66} y={30} />
    <Label name="txtDesc" style="night" weight={700} x={24} y={96} />
    <Box name="goodsBox" width={262} height={84} x={216} centerY={0} />
    <TextButton name="btn" tone="yellow" width={170} height={62} right={16} centerY={0} />
    <Spent name="imgGold" word="spentTxt" size={30} right={118} />
    <Label name="txtNeedLevel" style="night" fontSize={18} width={170} align="center" right={16} y={108} />
    <Label
      name="waitsTxt"
      style="night"
      fontSize={18}
      text="需通关上一关"
      width={170}
      align="center"
      right={16}
      y={108}
    />
  </View>
);
