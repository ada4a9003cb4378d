import { GameHelperWikiSoulViewUI } from '#res/gameHelper/GameHelperWikiSoulViewUI';

/** Souls have no pages yet. */
export class GameHelperWikiSoulView extends GameHelperWikiSoulViewUI {}
