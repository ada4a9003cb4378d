import { Box, EmptyTips, Field, Image, Label, PaperPanel, Popup, SectionTitle, TextButton } from '../kit.tsx';

/** The players' group: how to find it, and a daily reward for its members. */
export const DailyAdCodeDialog = (
  <Popup title="玩家交流群" height={900}>
    <Box name="modelBox" width={320} height={420} left={20} top={92} />
    <EmptyTips name="emptyTips" text="暂无交流群" centerY={28} />
    <Box name="infoBox" left={30} right={30} top={84} bottom={28}>
      {/* Its edge lies where the hostess ends. */}
      <PaperPanel left={20} right={20} bottom={180} height={188} />
      <Label style="strong" text="扫码加入" centerX={150} top={28} />
      <Label name="groupTxt" style="heading" centerX={150} top={62} />
      <Image name="codeImg" size={220} centerX={150} top={106} />
      <SectionTitle text="每日奖励" centerX={0} bottom={312} />
      <Box name="rewardBox" left={0} right={0} height={100} bottom={196} />
      <Box name="activateBox" left={60} right={60} height={56} bottom={110}>
        <Field name="codeInput" prompt="请输入群内激活码" align="center" place={{ left: 0, right: 0 }} />
      </Box>
      <Image name="activatedImg" skin="qq/activated.png" centerX={0} bottom={108} />
      <TextButton name="btnGet" tone="yellow" size="large" centerX={0} bottom={4} />
    </Box>
  </Popup>
);
