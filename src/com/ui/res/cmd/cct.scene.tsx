/*
 * Lays out two pop-ups for testing. In the first, the upper rows pair a choice or a field with the
 * button that applies it, and a grid of plain buttons follows. `deviceBtn` has no label here, so
 * its text has to come from code. In the second, the model's box stands at x 340, the middle of
 * the 680 wide pop-up, with the settings and the list of actions below its ground.
 */
import { Box, Check, DropDown, Field, Label, ListArea, NightPanel, Popup, RowGround, TextButton } from '../kit.tsx';

/**
 * Places a button in a grid that counts from 0. Columns are 196 apart for a width of 186, which
 * leaves gaps of 10; column 2, row 1 gives x 426 and y 524. Row 3 would start at 652, where
 * `deviceBtn` already stands.
 */
const button = (name: string, label: string, column: number, row: number) => (
  <TextButton name={name} size="small" width={186} label={label} x={34 + column * 196} y={460 + row * 64} />
);

/** What testers need on their devices, in every build. */
export const CctPanel = (
  <Popup title="客户端测试" height={746}>
    <NightPanel left={26} right={26} top={96} height={52} />
    <Label style="night" text="请注意：本界面所有功能仅限研发商开发测试用。" centerX={0} top={110} />
    <Label style="strong" text="日志地址：" x={34} y={178} />
    <DropDown name="ipSelectBox" width={314} x={150} y={166} />
    <Field name="editBoxIP" prompt="地址" place={{ x: 34, y: 226, width: 430 }} />
    <TextButton name="ipportbtn" size="small" label="连 接" x={482} y={229} />
    <Label style="strong" text="充值测试：" x={34} y={314} />
    <Field name="payTI" prompt="金额（元）" place={{ x: 150, y: 300, width: 314 }} />
    <TextButton name="payBtn" size="small" label="充值" x={482} y={303} />
    <Label style="strong" text="资源来源：" x={34} y={386} />
    <DropDown name="cdnSelectBox" width={314} x={150} y={374} />
    <TextButton name="cdnportbtn" size="small" label="确 定" x={482} y={374} />
    {button('guideBtn', '引导', 0, 0)}
    {button('infoBtn', '账号信息', 1, 0)}
    {button('resBtn', '资源统计', 2, 0)}
    {button('btnError1', '异常测试', 0, 1)}
    {button('btnError2', '异常测试2', 1, 1)}
    {button('btnSoundTest', '音效测试', 2, 1)}
    {button('fpsBtn', '高帧率', 0, 2)}
    {button('protoBtn', '协议开关', 1, 2)}
    {button('btnGzip', 'gzip测试', 2, 2)}
    <TextButton name="deviceBtn" size="small" width={320} x={34} y={652} />
  </Popup>
);

/**
 * The field starts at 50, so the label has to fit into that. A setting is 140 wide in all, and
 * they stand 156 apart.
 */
const Setting = ({ name, label, x }: { name: string; label: string; x: number }) => (
  <Box x={x} top={752} height={56}>
    <Label style="strong" text={label} centerY={0} />
    <Field name={name} align="center" place={{ x: 50, width: 90 }} />
  </Box>
);

/** A 3D model on a stage, to be turned and looked at from near. */
export const TestPanel = (
  <Popup title="3D模型" width={680} height={1120}>
    <RowGround name="groundImg" left={30} right={30} top={96} bottom={384} />
    <Box name="modelBox" x={340} y={684} />
    <Label name="hintTxt" style="note" centerX={0} top={108} />
    <Setting name="sizeTxt" label="大小" x={30} />
    <Setting name="alphaTxt" label="透明" x={186} />
    <Setting name="speedTxt" label="速度" x={342} />
    <Check name="grayCheck" label="灰色" x={506} top={766} />
    <ListArea name="actionBox" left={30} right={30} top={822} height={186} />
    <Field name="urlTxt" prompt="模型地址" place={{ left: 30, bottom: 34, width: 460 }} />
    <TextButton name="showBtn" size="small" label="查 看" right={30} bottom={37} />
  </Popup>
);
