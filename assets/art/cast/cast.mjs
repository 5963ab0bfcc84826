// The whole cast: how large each one is, in which skins, and how it fights (motion/fights.mjs). Names and lines are in the definitions.
import { hazel, nettle, russet, thimble, viola } from './archers.mjs';
import { oldroot, redMorning, threeThorns, windle } from './banners.mjs';
import { rammond, shingle, squawk } from './bosses.mjs';
import { hexer, mole, orc, puffcap, troll } from './brutes.mjs';
import { dangle, oclock, rugwing, wallop } from './elites.mjs';
import { biscuit, cobble, hush, mote, pea } from './friends.mjs';
import { marigold, tulio } from './leaders.mjs';
import { bat, boneArcher, goblin, swag, wolf } from './pilferers.mjs';
import { pinch, skitter, tubs } from './rascals.mjs';
import { SPROUTS, boombell, drizzle, noon, sprout, toasty } from './towers.mjs';
import { alder, bristle, burdock, neep } from './warriors.mjs';
import { clem, milla, orlo, winnow } from './wizards.mjs';

// skins carry the names that the game looks up: tier I, then tier and class
const TIERS = ['t1', 't2 c1', 't3 c1'];
const tiered = (size, make, fights) => ({ size, make: (skin) => make(TIERS.indexOf(skin) + 1), skins: TIERS, fights });
const plain = (size, make, fights, more) => ({ size, make: () => make(), skins: ['default'], fights, ...more });

export const CAST = {
  h001: tiered('hero', hazel, 'bow'),
  h002: tiered('hero', orlo, 'staff'),
  h003: tiered('hero', bristle, 'swing'),
  h004: tiered('hero', winnow, 'staff'),
  h005: tiered('hero', russet, 'bow'),
  h006: tiered('hero', burdock, 'swing'),
  h007: tiered('hero', milla, 'staff'),
  h008: tiered('hero', nettle, 'bow'),
  h010: tiered('hero', alder, 'swing'),
  h011: tiered('hero', clem, 'staff'),
  h012: tiered('hero', thimble, 'recoil'),
  h013: tiered('hero', neep, 'swing'),
  h043: tiered('hero', viola, 'bow'),
  l001: tiered('leader', marigold, 'staff'),
  l002: tiered('leader', tulio, 'staff'),
  a001: { size: 'archer', make: sprout, skins: SPROUTS, fights: 'bow', aims: true },
  w001: tiered('tower', boombell, 'recoil'),
  w002: tiered('tower', toasty, 'recoil'),
  w003: tiered('tower', drizzle, 'recoil'),
  w004: tiered('tower', noon, 'recoil'),
  s001: plain('foe', biscuit, 'lunge'),
  s002: plain('foe', pea, 'staff'),
  s003: plain('foe', hush, 'lunge', { floats: true }),
  s004: plain('foe', cobble, 'swing'),
  s005: plain('foe', mote, 'staff', { floats: true }),
  f001: plain('hero', windle, 'wave'),
  b001: plain('hero', redMorning, 'wave'),
  b002: plain('hero', oldroot, 'wave'),
  b003: plain('hero', threeThorns, 'wave'),
  e001: plain('foe', goblin, 'swing'),
  e002: plain('foe', boneArcher, 'bow'),
  e003: plain('foe', wolf, 'lunge'),
  e004: plain('foe', bat, 'lunge', { flies: true }),
  e005: plain('foe', orc, 'swing'),
  e006: plain('foe', puffcap, 'lunge'),
  e007: plain('foe', mole, 'lunge'),
  e008: plain('foe', hexer, 'staff'),
  e009: plain('foe', pinch, 'lunge', { flies: true }),
  e010: plain('foe', skitter, 'lunge'),
  e011: plain('foe', tubs, 'swing'),
  e012: plain('foe', swag, 'swing'),
  e101: plain('foe', dangle, 'lunge'),
  e102: plain('foe', rugwing, 'lunge', { flies: true }),
  e103: plain('foe', wallop, 'lunge'),
  e104: plain('foe', oclock, 'staff'),
  e201: plain('boss', troll, 'swing'),
  e202: plain('boss', shingle, 'lunge', { flies: true }),
  e203: plain('boss', rammond, 'swing'),
  e204: plain('boss', squawk, 'staff'),
};
