/*
 * Lays out the screens for raising the stage of a master's weapon as plain constant JSX trees,
 * with no logic or state of their own. The page has a figure part above, where three gauges stand
 * around the ring, and a paper panel below with attributes, stones and buttons. Nodes are told
 * apart by their names, and dianList, goodsList and talentBox are declared without children. The
 * stamp maxBox starts hidden and lies beside the middle button, so showing it calls for the forge
 * buttons to make way.
 */
import {
  Box,
  ChosenFrame,
  embedded,
  HBox,
  Image,
  Label,
  NightBox,
  Page,
  Panel,
  PaperPanel,
  Popup,
  RichText,
  Sprite,
  TextButton,
  TextRow,
  TurnButtons,
  VBox,
  View,
} from '../kit.tsx';

/**
 * Refers by its name to the view exported below, and repeats that view's 170 by 150, so both
 * places must change together. At x -330, -85 and 160 the three gauges lie evenly about the middle
 * of ringBox: their centres are at -245, 0 and 245.
 */
const Gauge = embedded('WeaponForgeGoodsItem', { width: 170, height: 150 });
/**
 * Measured from the page's bottom edge and including the margin of 24: the panel is 560 - 24 = 536
 * high, so its top edge meets the lower end of the figure part exactly.
 */
const panelHeight = 560;

/** The player's weapons one after another, each within the ring that its stones close. */
export const MasterWeaponForgeDialog = (
  <Page title="神兵进阶">
    <Box left={0} right={0} top={96} bottom={panelHeight} mouseThrough>
      <Label name="nameTxt" style="picture" fontSize={30} weight={800} centerX={0} top={8} />
      <Box name="dianList" centerX={0} top={52} width={640} height={24} />
      <Box name="ringBox" size={1} centerX={0} centerY={34} mouseThrough>
        <Sprite name="ring" />
        <Sprite name="eff" />
        <Gauge name="goods1" x={-330} y={-70} />
        <Gauge name="goods2" x={-85} y={-280} />
        <Gauge name="goods3" x={160} y={-70} />
      </Box>
      <TurnButtons size={54} edge={14} centerY={186} />
      <NightBox width={420} height={44} centerX={0} bottom={16}>
        <Label name="talTxt" style="picture" centerX={0} centerY={0} />
      </NightBox>
    </Box>
    <PaperPanel left={22} right={22} bottom={24} height={panelHeight - 24} mouseEnabled />
    <Box left={30} right={30} bottom={24} height={panelHeight - 24} mouseThrough>
      <HBox centerX={0} top={18} gap={30}>
        {[1, 2, 3].map((line) => (
          <RichText name={`attrTxt${line}`} width={190} align="center" />
        ))}
      </HBox>
      <Box name="goodsList" left={16} right={16} top={58} height={316} />
      <TextButton name="talBtn" label="进阶天赋" width={180} left={20} bottom={28} />
      <TextButton name="forgeBtn" label="进 阶" width={180} centerX={0} bottom={28} />
      <TextButton name="allForgeBtn" tone="yellow" label="一键进阶" width={180} right={20} bottom={28} />
      <Image name="maxBox" skin="common/max_stamp.png" centerX={100} bottom={8} visible={false} />
    </Box>
  </Page>
);

/** One of the three stones of a stage. */
export const WeaponForgeGoodsItem = (
  <View width={170} height={150}>
    <ChosenFrame name="selectImg" size={88} centerX={0} top={0} visible={false} />
    <Image name="icon" size={76} centerX={0} top={6} />
    <RichText name="descTxt" style="picture" width={170} align="center" leading={4} top={90} />
  </View>
);

/** All talents that the stages of a weapon bring. */
export const MasterStageTalDialog = (
  <Popup title="进阶天赋" height={860}>
    <Panel name="panel" left={30} right={30} top={96} bottom={40}>
      <VBox name="talentBox" gap={10} />
    </Panel>
  </Popup>
);

/**
 * Sets no props, so size and inner names are those of the kit's TextRow.
 */
export const MasterStageTalItem = <TextRow />;
