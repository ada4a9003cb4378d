import {
  Box,
  Dialog,
  fill,
  HBox,
  Image,
  NightBox,
  NightPanel,
  PaperPanel,
  Popup,
  RichText,
  TextButton,
} from '../kit.tsx';

/** What the war for the throne is about, and how long until it goes on. */
export const KingWarNoticeDialog = (
  <Popup title="争夺战" height={720}>
    <Image skin="res/ui/kingWar/yu_gao_bg.png" left={24} right={24} top={92} height={250} />
    <Box name="figureBox" size={10} right={136} top={350} />
    {/* Behind it the figure ends. */}
    <NightBox left={24} right={24} top={338} height={62}>
      <RichText name="timeHtml" style="picture" fontSize={22} width={560} align="center" centerX={0} top={17} />
    </NightBox>
    <Box left={24} right={24} top={416} bottom={128}>
      <PaperPanel {...fill} />
    </Box>
    <RichText name="descHtml" style="body" left={48} top={440} width={544} maxHeight={130} leading={10} />
    <HBox centerX={0} bottom={36} gap={40}>
      <TextButton name="rankBtn" size="large" label="查看排行" />
      <TextButton name="goBtn" tone="yellow" size="large" label="前往参战" />
    </HBox>
  </Popup>
);

/** Who has won a round, or the throne. */
export const KingWarEndDialog = (
  <Dialog width={720} height={660}>
    <Image skin="res/ui/kingWar/king_end_bg.png" left={0} top={0} width={720} height={500} />
    <Box left={40} right={40} top={396} height={96}>
      <NightPanel {...fill} alpha={0.9} />
      <RichText name="firstHtml" style="picture" fontSize={26} width={600} align="center" centerX={0} top={12} />
      <RichText name="secondHtml" style="picture" fontSize={26} width={600} align="center" centerX={0} top={52} />
    </Box>
    <TextButton name="outBtn" tone="yellow" size="large" label="确 认" centerX={0} top={530} />
  </Dialog>
);
