/*
 * Lays out the battle editor as layers, and their order matters. The stage comes first, scaled by
 * 0.91, so that a ground 720 wide comes to about 655 and fits the window of 656. `editBox` covers
 * the whole page, but lets touches on its empty parts through to what lies below. The buttons for
 * playing and for hiding the editor stand outside it, so they stay when it is hidden. `fighterBox`
 * is drawn last and starts hidden, as it would cover the rows and their values.
 */
import {
  Box,
  Check,
  Field,
  fill,
  Label,
  ListArea,
  NightPanel,
  Page,
  PaperPanel,
  RowGround,
  TextButton,
  View,
} from '../kit.tsx';

/** A field for one of the enemies, who stand in three columns. */
const Enemy = ({ number, column, top }: { number: number; column: number; top: number }) => (
  <Field name={`enemy${number}Txt`} prompt="敌方" place={{ x: 192 + 170 * column, top, width: 166 }} />
);

/** A stage for trying skills, and below it the rows that say how they look. */
export const BattleEditorDialog2 = (
  <Page title="战斗编辑">
    <Box name="windowBox" width={656} x={32} top={84} height={532}>
      <Box name="groundBox" x={0} y={-338} scale={0.91} />
    </Box>
    <Box name="editBox" {...fill} mouseThrough>
      <TextButton name="buffBtn" size="small" label="看增益" x={44} top={546} />
      <Field name="holeScale" prompt="武将大小" place={{ x: 176, top: 543, width: 112 }} />
      <Field name="soldierScale" prompt="士兵大小" place={{ x: 296, top: 543, width: 112 }} />
      <Check name="showSoldier" label="士兵" selected x={420} top={553} />
      <Field name="leftTxt" prompt="我方" place={{ x: 22, top: 622, width: 166 }} />
      <Enemy number={1} column={0} top={622} />
      <Enemy number={2} column={1} top={622} />
      <Enemy number={3} column={2} top={622} />
      <TextButton name="placeBtn" size="small" label="上 阵" x={22} top={685} width={166} />
      <Enemy number={4} column={0} top={682} />
      <Enemy number={5} column={1} top={682} />
      <Enemy number={6} column={2} top={682} />
      <TextButton name="kindBtn" size="small" label="看效果" x={22} top={749} />
      <Field name="filterTxt" prompt="编号" place={{ x: 154, top: 746, width: 140 }} />
      <Check name="ownCheck" label="仅相关" x={306} top={756} />
      <Check name="foreverCheck" label="循环" x={430} top={756} />
      <PaperPanel left={22} right={22} top={812} bottom={100} />
      <ListArea name="rowBox" left={34} width={250} top={826} bottom={114} />
      <Label name="lbDesc" style="note" x={300} top={828} width={380} maxHeight={66} />
      <ListArea name="cellBox" left={292} right={34} top={902} bottom={114} />
      <TextButton name="newBtn" size="small" label="新效果" x={22} bottom={34} visible={false} />
      <TextButton name="loadedBtn" size="small" width={150} label="恢复原始" x={160} bottom={34} />
      <TextButton name="committedBtn" size="small" width={170} label="恢复上次提交" x={326} bottom={34} />
      <TextButton name="commitBtn" tone="yellow" size="small" width={150} label="提 交" right={22} bottom={34} />
    </Box>
    <TextButton name="playBtn" tone="yellow" size="small" label="播 放" right={22} top={749} />
    <TextButton name="hideAllBtn" size="small" width={150} label="隐藏编辑框" right={42} top={546} />
    <Box name="fighterBox" visible={false} left={168} right={22} top={746} height={420}>
      <PaperPanel {...fill} />
      <ListArea name="fighterList" left={14} right={14} top={14} bottom={14} />
    </Box>
  </Page>
);

/**
 * The dark panel that marks the chosen row comes before the labels, so it tints the ground and not
 * the words. It is visible as built, so code has to hide it on the other rows. Both labels cut off
 * what is longer than 222.
 */
export const BattleEditorListItem = (
  <View width={246} height={64}>
    <RowGround />
    <NightPanel name="chosenImg" alpha={0.3} {...fill} />
    <Label name="nameTxt" width={222} x={12} top={6} overflow="hidden" />
    <Label name="usersTxt" style="note" width={222} x={12} top={34} overflow="hidden" />
  </View>
);

/**
 * Fits the list in `fighterBox`, which on a page 720 wide has 720 - 168 - 22 - 28 = 502.
 */
export const BattleEditorFighterItem = (
  <View width={500} height={44}>
    <RowGround />
    <Label name="nameTxt" width={470} x={14} centerY={0} overflow="hidden" />
  </View>
);

/**
 * One value of the chosen effect, for `cellBox`. The name is cut at 136, so that it can't run
 * under the field, which starts at 140.
 */
export const BattleEditorInfoItem = (
  <View width={390} height={52}>
    <Label name="nameTxt" width={136} centerY={0} overflow="hidden" />
    <Field name="valueTxt" place={{ x: 140, width: 248, height: 50 }} />
  </View>
);
