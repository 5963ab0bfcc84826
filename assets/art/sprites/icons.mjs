// Colour icons, ability badges, and the frames of items and ranks.
import { RANKS, TIER, rankIcon, slot } from '../items/frames.mjs';
import { ICON } from '../kit/icons.mjs';
import { badge } from '../kit/interface.mjs';
import { f, g, rr } from '../kit/shapes.mjs';
import { TOWN_ICON } from '../town/grounds.mjs';

// skill id: colour, glyph
const ABILITIES = {
  default: ['dusk', 'oak-leaf'],
  atk_bow: ['leaf', 'bow-arrow'],
  atk_orb: ['dusk', 'crystal-wand'],
  atk_axe: ['might', 'battered-axe'],
  atk_town: ['leaf', 'broadhead-arrow'],
  atk_bell: ['sun', 'cannon-shot'],
  atk_poppy: ['might', 'burning-round-shot'],
  atk_dew: ['storm', 'water-drop'],
  atk_sun: ['sun', 'sunbeams'],
  atk_censer: ['leaf', 'incense'],
  atk_static: ['storm', 'dandelion-flower'],
  atk_flag: ['sun', 'broom'],
  atk_ladle: ['might', 'thrown-spear'],
  atk_bite: ['might', 'fangs'],
  atk_hit: ['dusk', 'punch'],
  atk_slam: ['dusk', 'hammer-drop'],
  atk_bone: ['dusk', 'bone-knife'],
  atk_hex: ['dusk', 'evil-moon'],
  atk_bomb: ['might', 'unlit-bomb'],
  sk_volley: ['leaf', 'striking-arrows'],
  sk_meteor: ['sun', 'falling-star'],
  sk_shower: ['storm', 'snowflake-2'],
  sk_spark: ['storm', 'focused-lightning'],
  sk_nettle: ['leaf', 'carnivorous-plant'],
  sk_thorn: ['might', 'thorned-arrow'],
  sk_stomp: ['dusk', 'boot-stomp'],
  sk_cry: ['might', 'hunting-horn'],
  sk_foxes: ['sun', 'fox-head'],
  sk_glow: ['sun', 'ringing-bell'],
  sk_bark: ['leaf', 'checked-shield'],
  sk_honey: ['sun', 'brick-wall'],
  sk_twin: ['dusk', 'duality-mask'],
  sk_frost: ['storm', 'frozen-orb'],
  atk_penny: ['sun', 'two-coins'],
  sk_dazzle: ['sun', 'sun-radiations'],
  sk_roar: ['might', 'shouting'],
  atk_rage: ['storm', 'drum'],
  sk_lure: ['might', 'charm'],
  sk_burr: ['storm', 'lightning-branches'],
  sk_sniffle: ['leaf', 'virus'],
  sk_mortar: ['leaf', 'brick-pile'],
  sk_barb: ['dusk', 'barbed-arrow'],
  sk_toss: ['might', 'shiny-apple'],
  atk_melt: ['leaf', 'cauldron'],
  atk_soak: ['dusk', 'socks'],
  atk_wink: ['dusk', 'blindfold'],
  atk_balloon: ['sun', 'balloons'],
  atk_glint: ['dusk', 'crystal-shine'],
  sk_knock: ['storm', 'quake-stomp'],
  atk_sleet: ['storm', 'snowing'],
  sk_sap: ['dusk', 'poison-bottle'],
  sk_snap: ['storm', 'frozen-block'],
  sk_howl: ['storm', 'wolf-howl'],
  sk_duet: ['leaf', 'drama-masks'],
  sk_skip: ['might', 'theater-curtains'],
  sk_toll: ['might', 'pay-money'],
  sk_fair: ['sun', 'receive-money'],
  sk_gust: ['storm', 'windy-stripes'],
  ps_ember: ['might', 'star-swirl'],
  ps_static: ['dusk', 'lightning-arc'],
  ps_tea: ['storm', 'teapot-leaves'],
  ps_chime: ['storm', 'windchimes'],
  ps_hurry: ['dusk', 'night-sleep'],
  ps_pollen: ['sun', 'pollen-dust'],
  ps_shell: ['storm', 'stone-wall'],
  ps_ledge: ['sun', 'stone-tower'],
  ps_twin: ['leaf', 'sprout'],
  ps_mirror: ['storm', 'mirror-mirror'],
  ps_dust: ['sun', 'dust-cloud'],
  en_hush: ['dusk', 'stopwatch'],
  en_charge: ['might', 'bugle-call'],
  en_snuff: ['dusk', 'candle-skull'],
  ps_jar: ['sun', 'mason-jar'],
};

// what the town's buildings sell
const WARES = {
  gp_hero: ['might', 'sword-brandish'],
  gp_archer: ['leaf', 'archery-target'],
  gp_tower: ['sun', 'tower-flag'],
  gp_leader: ['dusk', 'visored-helm'],
  gp_castle: ['storm', 'castle'],
  gp_cri: ['might', 'bullseye'],
  gp_gold: ['sun', 'coins'],
  gp_exp: ['dusk', 'open-book'],
  st_wall: ['leaf', 'stone-wall'],
  st_guard: ['storm', 'shield'],
  st_life: ['might', 'heart-plus'],
  rc_hero: ['leaf', 'sprint'],
  rc_tower: ['sun', 'cannon'],
  rc_skill: ['storm', 'hourglass'],
  ce_gold: ['sun', 'coins-pile'],
  ce_exp: ['leaf', 'wisdom'],
  ce_mana: ['storm', 'water-flask'],
  ce_crystal: ['dusk', 'crystal-growth'],
  arrow_power: ['might', 'supersonic-arrow'],
  arrow_frost: ['storm', 'frozen-arrow'],
  arrow_venom: ['leaf', 'chemical-arrow'],
  arrow_sun: ['sun', 'energy-arrow'],
  arrow_moon: ['dusk', 'moon'],
  arrow_fire: ['might', 'flaming-arrow'],
  arrow_bomb: ['sun', 'bright-explosion'],
  arrow_storm: ['dusk', 'charged-arrow'],
};

const WAVE_SKILLS = {
  ews001: ['might', 'burning-meteor'],
  ews002: ['leaf', 'dart'],
  ews003: ['dusk', 'time-bomb'],
  ews004: ['dusk', 'cluster-bomb'],
  ews005: ['sun', 'swords-emblem'],
  ews006: ['might', 'drum'],
  ews007: ['might', 'dark-squad'],
  ews008: ['sun', 'crowned-skull'],
  ews010: ['storm', 'icicles-aura'],
  ews0011: ['leaf', 'wolf-trap'],
  wmz4001: ['dusk', 'eclipse'],
};

const ELEMENTS = {
  Physical: ['might', 'broadsword'],
  Fire: ['sun', 'small-fire'],
  Water: ['storm', 'water-drop'],
  Thunder: ['dusk', 'power-lightning'],
  Poison: ['leaf', 'poison-bottle'],
  Light: ['sun', 'sun'],
};

const set = (folder, side, drawings, page = 'icons') =>
  Object.fromEntries(
    Object.entries(drawings).map(([name, draw]) => [
      `${folder}/${name}`,
      { box: [-side / 2, -side / 2, side, side], draw: () => draw(), page },
    ]),
  );
const each = (table, draw) => Object.fromEntries(Object.entries(table).map(([name, row]) => [name, () => draw(row, name)]));
const badges = (table) => each(table, ([colour, glyph]) => badge(-55, -55, 110, colour, glyph));

export default {
  ...set('icons', 108, { ...ICON, ...TOWN_ICON }),
  ...set('abilities', 120, badges(ABILITIES)),
  ...Object.fromEntries(
    Object.entries(set('abilities', 120, badges({ ...WARES, ...WAVE_SKILLS }), 'wares')).map(([name, w]) => [name, { ...w, scale: 2 }]),
  ),
  ...set('elements', 120, badges(ELEMENTS)),
  ...set(
    'frames',
    200,
    {
      ...each(TIER, (_, tier) => slot(0, 0, 124, tier)),
      chosen: () => f(rr(-73, -73, 146, 146, 35), '#FFF3A0', 'stroke="#FFA928" stroke-width="5"'),
    },
    'items',
  ),
  ...set('ranks', 140, Object.fromEntries(RANKS.map(([name], i) => [name, () => rankIcon(i)])), 'items'),
};
