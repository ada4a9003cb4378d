import { Box, embedded, Field, HBox, Image, Label, NightPanel, Popup, TextButton, View } from '../kit.tsx';

const Team = embedded('com/modules/wars/WarTeamInfoItem', { width: 104, height: 126 });

/** The server leads the player's teams. */
export const WarAutoDialog = (
  <Popup title="国战托管" width={680} height={620}>
    <Label name="stateTxt" style="body" centerX={0} top={96} />
    <NightPanel left={20} right={20} top={138} height={190} />
    <Box name="teamBox" left={28} right={28} top={152} height={168} />
    <Label style="heading" text="粮草预算" left={40} top={352} />
    <Label name="timesTxt" style="body" right={40} top={356} />
    <HBox centerX={0} top={398} gap={8} align="center">
      <TextButton name="muchLessBtn" size="small" label="-10000" width={104} />
      <TextButton name="lessBtn" size="small" label="-1000" width={92} />
      <Field name="forageInput" place={{ width: 150 }} align="center" />
      <TextButton name="moreBtn" size="small" label="+1000" width={92} />
      <TextButton name="muchMoreBtn" size="small" label="+10000" width={104} />
    </HBox>
    <Label style="note" text="粮草耗尽或满八小时后自动结束，战报由邮件送达" centerX={0} top={478} />
    <TextButton name="btnGo" tone="yellow" size="large" centerX={0} bottom={36} />
  </Popup>
);

export const WarAutoTeamItem2 = (
  <View width={104} height={166}>
    <Team name="team" mouseEnabled={false} />
    <HBox name="costBox" centerX={0} top={132} gap={4} align="center">
      <Image skin="res/goods/grain_1.png" width={26} height={26} />
      <Label name="costTxt" style="picture" fontSize={18} />
    </HBox>
  </View>
);
