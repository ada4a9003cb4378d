/*
 * Lays out the fight for a city: the full screen, the signs that go with armies, and a popup
 * listing both sides. On the screen, children are drawn in order, so the container comes first and
 * bars, tip and buttons lie over it. Parts that only inform ignore the mouse, and presses on them
 * can reach the battlefield. The sign over an army keeps its strength bar 96 by 8 inside a frame
 * of 100 by 12, a border of 2 on each side; its flag and its count reach beyond the root's 130.
 */
import {
  Box,
  Button,
  fill,
  grids,
  HelpButton,
  Image,
  Label,
  ListArea,
  NightPanel,
  Popup,
  ProgressBar,
  RichText,
  RowGround,
  Screen,
  SectionTitle,
  SpokenWords,
  Sprite,
  TopInsAuto,
  View,
} from '../kit.tsx';

/** Over an army on the battlefield: its legion's flag, its leader and his strength, and how many he has beaten. */
export const WarRoleNameItem = (
  <View width={130} height={52} mouseEnabled={false}>
    <Image name="flag" size={36} x={-16} y={8} />
    <Label name="flagName" style="picture" fontSize={18} width={36} align="center" x={-16} y={14} />
    <Label name="roleNameTxt" style="picture" fontSize={18} width={116} align="center" x={16} y={4} />
    <Image skin="common/bar_bg.png" sizeGrid={grids.bar} x={24} y={30} width={100} height={12} />
    <Image name="hpImg" skin="common/img_war_hp_1.png" x={26} y={32} width={96} height={8} />
    <Label name="killNum" style="picture" fontSize={20} color="yellow" x={126} y={22} width={90} height={28} />
  </View>
);

/**
 * The kit's speech bubble as it is, exported so that it has a name among the war's views.
 */
export const WarBubbleView = <SpokenWords />;

/** The fight for a city: the battlefield with both sides above it. */
export const WarFightDialog = (
  <Screen>
    <Sprite name="container" />
    <TopInsAuto name="topIns" title="城 战" top={0} />
    <Box name="topBox" left={0} right={0} top={96} height={112} mouseEnabled={false}>
      <NightPanel left={10} right={10} top={0} height={96} alpha={0.92} />
      <Label name="leftNameTxt" style="strong" color="badOnNight" width={220} left={28} top={14} />
      <Label name="rightNameTxt" style="strong" color="goodOnNight" width={220} align="right" right={28} top={14} />
      <Label name="leftNumTxt" style="night" left={28} top={52} />
      <Label name="rightNumTxt" style="night" align="right" width={200} right={28} top={52} />
      <Label text="守备军" style="night" centerX={0} top={14} />
      <ProgressBar name="hpBox" width={190} centerX={0} top={48} />
    </Box>
    {/* Over the wall: below it, armies fight. */}
    <Box name="tipBg" width={520} height={44} centerX={0} top={212} mouseEnabled={false} visible={false}>
      <NightPanel {...fill} alpha={0.86} />
      <RichText name="tipTxt" style="picture" width={500} x={10} y={10} align="center" />
    </Box>
    <HelpButton page={64} right={20} top={204} />
    {/* In low windows the reserves would stand behind the buttons. */}
    <NightPanel left={-8} right={-8} bottom={-8} height={126} mouseEnabled={false} />
    <Button name="cityInfoBtn" skin="war/btn_forces.png" size={86} left={16} bottom={18} />
    <Button name="rebirthBtn" skin="war/btn_revive.png" size={86} left={116} bottom={18} />
    <Button name="deployBtn" skin="war/btn_deploy.png" size={86} right={116} bottom={18} />
    <Button name="sendBtn" skin="war/btn_troops.png" size={86} right={16} bottom={18} />
  </Screen>
);

/**
 * Shared by both columns, which differ only in the edge they hold to. In a popup 900 high this
 * leaves 900 - 96 - 40 = 764 for a column, of which the title takes the first 50 and the list the
 * rest. The width of 284 is repeated in the titles and in WarCityFightInfoItem; change them
 * together, or rows no longer fit their list.
 */
const side = { width: 284, top: 96, bottom: 40 };

/** Who takes part in the fight for a city. */
export const WarCityFightInfoDialog = (
  <Popup title="城战信息" height={900}>
    <Box left={26} {...side}>
      <SectionTitle name="atkNumTxt" width={284} />
      <ListArea name="atkList" left={0} right={0} top={50} bottom={0} />
    </Box>
    <Box right={26} {...side}>
      <SectionTitle name="defNumTxt" width={284} />
      <ListArea name="defList" left={0} right={0} top={50} bottom={0} />
    </Box>
  </Popup>
);

/**
 * Two lines of text, at about 8 and 38. The left texts start at 16 and the right ones are held by
 * their right edge, so a longer state grows towards the name, which is limited to 150.
 */
export const WarCityFightInfoItem = (
  <View width={284} height={68}>
    <RowGround />
    <Label name="roleNameTxt" style="strong" left={16} top={8} width={150} />
    <Label name="endStateTxt" style="note" right={14} top={10} />
    <Label name="teamTxt" style="note" right={14} top={38} />
    <Label name="fightTxt" style="note" left={16} top={38} />
  </View>
);

/**
 * Anchored by the middle of its width, so its x is the centre of what it marks: at x = 200 it
 * spans 145 to 255. It starts hidden and ignores the mouse, so it never blocks what it stands
 * over.
 */
export const ReserveSign = (
  <View width={110} height={34} anchorX={0.5} mouseEnabled={false} visible={false}>
    <NightPanel {...fill} alpha={0.86} />
    <Label name="countTxt" style="night" fontSize={18} centerX={0} centerY={0} />
  </View>
);
