/*
 * Fills the name and the head of a dialog from the row of a person, for any screen that has
 * `titleTxt` and `head`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import type { Label } from '#engine/ui/Label';
import type { RoleHeadItem } from '#ui/controls/RoleHeadItem';

/** Shows who speaks in a dialog: name and head. */
export function showSpeaker(
  screen: { titleTxt: Label; head: RoleHeadItem },
  { npc_name, npc_profile }: ConfigManager.cfg_city_act_game,
): void {
  const look = ConfigManager.cfg_profileCache.get(npc_profile);
  screen.titleTxt.text = npc_name;
  // Without a profile the name still appears, but the head is hidden instead of showing an earlier
  // speaker.
  screen.head.visible = look !== undefined;
  if (look) screen.head.UpdateInfo(look, false);
  screen.head.nameTxt.visible = screen.head.usingImg.visible = false;
}
