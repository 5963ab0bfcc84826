// The whole cast: how large each one is, in which skins, and how it fights (motion/fights.mjs). Names and lines are in the definitions.
import { dyed } from '../kit/dye.mjs';
import { mistling } from '../bosses/mist-walker.mjs';
import { hazel, nettle, russet, thimble, viola } from './archers.mjs';
import { oldroot, redMorning, threeThorns, windle } from './banners.mjs';
import { rammond, shingle, squawk } from './bosses.mjs';
import { hexer, mole, orc, puffcap, troll } from './brutes.mjs';
import { CLASS_DYES, FLAG_DYES, MIDNIGHT, NOON, SHOVE, SNUFF } from './dyes.mjs';
import { dangle, oclock, rugwing, wallop } from './elites.mjs';
import { biscuit, cobble, hush, mote, pea } from './friends.mjs';
import { marigold, tulio } from './leaders.mjs';
import { bat, boneArcher, goblin, swag, wolf } from './pilferers.mjs';
import { pinch, skitter, tubs } from './rascals.mjs';
import { SPROUTS, boombell, dandy, drizzle, hoodwink, noon, sprout, toasty } from './towers.mjs';
import { alder, bristle, burdock, neep } from './warriors.mjs';
import { clem, milla, orlo, winnow } from './wizards.mjs';

// A family's skins carry the names that the game looks up: tier I, then tier and class. The classes after the first are dyed.
const tiered = (size, make, fights, dyes = []) => {
  const forms = { t1: () => make(1) };
  for (const tier of [2, 3]) {
    forms[`t${tier} c1`] = () => make(tier);
    dyes.forEach((baths, i) => (forms[`t${tier} c${i + 2}`] = () => dyed(make(tier), baths)));
  }
  return { size, make: (skin) => forms[skin](), skins: Object.keys(forms), fights };
};
const plain = (size, make, fights, more) => ({ size, make: () => make(), skins: ['default'], fights, ...more });

export const CAST = {
  h001: tiered('hero', hazel, 'bow', CLASS_DYES.h001),
  h002: tiered('hero', orlo, 'staff', CLASS_DYES.h002),
  h003: tiered('hero', bristle, 'swing', CLASS_DYES.h003),
  h004: tiered('hero', winnow, 'staff', CLASS_DYES.h004),
  h005: tiered('hero', russet, 'bow', CLASS_DYES.h005),
  h006: tiered('hero', burdock, 'swing', CLASS_DYES.h006),
  h007: tiered('hero', milla, 'staff', CLASS_DYES.h007),
  h008: tiered('hero', nettle, 'bow', CLASS_DYES.h008),
  h010: tiered('hero', alder, 'swing', CLASS_DYES.h010),
  h011: tiered('hero', clem, 'staff', CLASS_DYES.h011),
  h012: tiered('hero', thimble, 'recoil', CLASS_DYES.h012),
  h013: tiered('hero', neep, 'swing', CLASS_DYES.h013),
  h043: tiered('hero', viola, 'bow', CLASS_DYES.h043),
  l001: tiered('leader', marigold, 'staff', CLASS_DYES.l001),
  l002: tiered('leader', tulio, 'staff', CLASS_DYES.l002),
  a001: { size: 'archer', make: sprout, skins: SPROUTS, fights: 'bow', aims: true },
  w001: tiered('tower', boombell, 'recoil'),
  w002: tiered('tower', toasty, 'recoil', CLASS_DYES.w002),
  w003: tiered('tower', drizzle, 'recoil', CLASS_DYES.w003),
  w004: tiered('tower', noon, 'recoil', CLASS_DYES.w004),
  w005: tiered('tower', hoodwink, 'cense', CLASS_DYES.w005),
  w006: tiered('tower', dandy, 'bristle', CLASS_DYES.w006),
  s001: plain('foe', biscuit, 'lunge'),
  s002: plain('foe', pea, 'staff'),
  s003: plain('foe', hush, 'lunge', { floats: true }),
  s004: plain('foe', cobble, 'swing'),
  s005: plain('foe', mote, 'staff', { floats: true }),
  f001: { size: 'hero', make: (skin) => dyed(windle(), FLAG_DYES[skin]), skins: Object.keys(FLAG_DYES), fights: 'wave' },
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
  e105: plain('foe', () => dyed(oclock(), MIDNIGHT), 'staff'),
  e106: plain('foe', () => dyed(wallop(), SHOVE), 'lunge'),
  e107: plain('foe', () => dyed(dangle(), SNUFF), 'lunge'),
  e108: plain('foe', () => dyed(oclock(), NOON), 'staff'),
  e201: plain('boss', troll, 'swing'),
  e202: plain('boss', shingle, 'lunge', { flies: true }),
  e203: plain('boss', rammond, 'swing'),
  e204: plain('boss', squawk, 'staff'),
  e301: plain('foe', mistling, 'lunge', { floats: true }),
};
