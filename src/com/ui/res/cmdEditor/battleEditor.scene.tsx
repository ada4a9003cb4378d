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

/** A stage for trying skills, and below it the rows that say how they look. */
export const BattleEditorDialog2 = (
  <Page title="战斗编辑">
    <Box name="windowBox" width={656} x={32} top={88} height={524}>
      <Box name="groundBox" x={0} y={-346} scale={0.91} />
    </Box>
    <TextButton name="buffBtn" size="small" label="看增益" x={44} top={546} />
    <Field name="holeScale" prompt="武将大小" place={{ x: 176, top: 543, width: 112 }} />
    <Field name="soldierScale" prompt="士兵大小" place={{ x: 296, top: 543, width: 112 }} />
    <Field name="leftTxt" prompt="我方武将" place={{ x: 22, top: 622, width: 150 }} />
    <Field name="rightTxt" prompt="敌方武将，逗号分隔" place={{ x: 180, top: 622, width: 390 }} />
    <TextButton name="placeBtn" size="small" label="上 阵" right={22} top={625} />
    <TextButton name="kindBtn" size="small" label="看效果" x={22} top={691} />
    <Field name="filterTxt" prompt="编号" place={{ x: 154, top: 688, width: 140 }} />
    <Check name="ownCheck" label="仅相关" x={306} top={698} />
    <Check name="foreverCheck" label="循环" x={430} top={698} />
    <TextButton name="playBtn" tone="yellow" size="small" label="播 放" right={22} top={691} />
    <PaperPanel left={22} right={22} top={756} bottom={100} />
    <ListArea name="rowBox" left={34} width={250} top={770} bottom={114} />
    <ListArea name="cellBox" left={292} right={34} top={770} bottom={114} />
    <TextButton name="newBtn" size="small" label="新效果" x={22} bottom={34} visible={false} />
    <TextButton name="loadedBtn" size="small" width={150} label="恢复原始" x={160} bottom={34} />
    <TextButton name="committedBtn" size="small" width={170} label="恢复上次提交" x={326} bottom={34} />
    <TextButton name="commitBtn" tone="yellow" size="small" width={150} label="提 交" right={22} bottom={34} />
  </Page>
);

export const BattleEditorListItem = (
  <View width={246} height={44}>
    <RowGround />
    <NightPanel name="chosenImg" alpha={0.3} {...fill} />
    <Label name="nameTxt" width={222} x={12} centerY={0} overflow="hidden" />
  </View>
);

export const BattleEditorInfoItem = (
  <View width={390} height={52}>
    <Label name="nameTxt" width={136} centerY={0} overflow="hidden" />
    <Field name="valueTxt" place={{ x: 140, width: 248, height: 50 }} />
  </View>
);
