/*
 * Lays out the settings popup and the feedback popup. In the feedback popup box1 and box2 fill the
 * same rectangle, 860 - 96 - 116 = 648 high, so they are two steps of which one shows at a time.
 * Both share the single button below, which has no label here because its meaning changes with the
 * step.
 */
import { Box, Check, Field, growing, Label, Panel, PaperPanel, Popup, RichText, RowBox, TextButton } from '../kit.tsx';

/**
 * The check takes no clicks itself; they go to the row, whose name is built from it, so cbMusic
 * sits in cbMusicRow.
 */
const Switch = ({ name, text, note, top }: { name: string; text: string; note: string; top: number }) => (
  <RowBox name={`${name}Row`} left={30} right={30} top={top} height={102}>
    <Label style="heading" text={text} left={28} top={20} />
    <Label style="note" text={note} left={28} top={56} />
    <Check name={name} right={24} centerY={0} mouseEnabled={false} />
  </RowBox>
);

/**
 * The tops are set by hand: the first row ends at 96 + 102 = 198, 8 above the second.
 */
export const SettingDialog = (
  <Popup title="系统设置" height={352}>
    <Switch name="cbMusic" text="背景音乐" note="主城、战斗等场景的音乐" top={96} />
    <Switch name="cbSoundEffect" text="游戏音效" note="点击、技能与奖励的声音" top={206} />
  </Popup>
);

/** First what others have asked, then a form for the player's own words. */
export const ComplaintsDialog = (
  <Popup title="意见反馈" height={860}>
    <Box name="box1" left={30} right={30} top={96} bottom={116}>
      <RichText name="htmlDesc" left={6} right={6} top={0} {...growing} />
      <PaperPanel name="ground" left={0} right={0} top={88} bottom={0} />
      <Panel name="panel1" left={22} right={22} top={108} bottom={20} />
    </Box>
    <Box name="box2" left={30} right={30} top={96} bottom={116}>
      <Label style="strong" text="标题" left={6} top={0} />
      <Field name="inputTitle" prompt="请输入标题" maxChars={20} place={{ left: 0, right: 0, top: 34 }} />
      <Label style="strong" text="内容" left={6} top={112} />
      <Field name="inputContent" prompt="请输入内容" lines place={{ left: 0, right: 0, top: 146, height: 370 }} />
      <Label style="strong" text="QQ号码（选填）" left={6} top={538} />
      <Field name="inputQQ" prompt="方便我们与您联系" maxChars={20} place={{ left: 0, right: 0, top: 572 }} />
    </Box>
    <TextButton name="btn" tone="yellow" centerX={0} bottom={28} />
  </Popup>
);
