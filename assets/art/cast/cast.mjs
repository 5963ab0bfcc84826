// The whole cast: who is who, how large, in which skins.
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
const tiered = (make) => (skin) => make(TIERS.indexOf(skin) + 1);

// id: name, who they are, kind of size, drawing, skins (the first one is worn at the start)
const hero = (name, line, make) => ({ name, line, size: 'hero', make: tiered(make), skins: TIERS });
const one = (size) => (name, line, make) => ({ name, line, size, make: () => make(), skins: ['default'] });
const foe = one('foe');
const boss = one('boss');
const thing = one('hero');

export const CAST = {
  h001: hero('Hazel', 'Found her cap under the old oak and has never missed it, or a target.', hazel),
  h002: hero('Orlo', 'Calls falling stars by their first names. They come down to say hello.', orlo),
  h003: hero('Bristle', 'Shouts so bravely that even the thistle on his helmet stands up.', bristle),
  h004: hero('Winnow', 'Blooms in the snow and takes a ring of winter wherever she goes.', winnow),
  h005: hero('Russet', 'Lost in the woods as a baby; the foxes still come when she whistles.', russet),
  h006: hero('Burdock', 'His hammer is a burr. Where it sticks, thunder follows.', burdock),
  h007: hero('Milla', 'Everyone’s grandmother. Her little bells make tired arms strong again.', milla),
  h008: hero('Nettle', 'Feeds flies to her hat, and the hat feeds venom to her arrows.', nettle),
  h010: hero('Alder', 'Wears a whole trunk for the castle, and a bird that would not move out.', alder),
  h011: hero('Clem', 'No wall is ever finished, says Clem, and carries the next one on his back.', clem),
  h012: hero('Thimble', 'Has only one thorn. It is bigger than she is.', thimble),
  h013: hero('Neep', 'When he stamps his boots, apples fall in the next valley.', neep),
  h043: hero('Viola', 'Plays every hero in the castle, and some better than they do themselves.', viola),
  l001: { ...hero('Marigold', 'Sweeps the road before the gate, mostly of thieves.', marigold), size: 'leader' },
  l002: { ...hero('Tulio', 'His spear arrives a moment before he does.', tulio), size: 'leader' },
  a001: { name: 'Sprout', line: 'Twenty sprouts on the wall, one song, one volley.', size: 'archer', make: sprout, skins: SPROUTS },
  w001: { ...hero('Boombell', 'A bellflower that throws seed balls and says sorry to the grass.', boombell), size: 'tower' },
  w002: { ...hero('Toasty', 'Grew over a kettle of embers. Has had hiccups ever since.', toasty), size: 'tower' },
  w003: { ...hero('Drizzle', 'Waters thieves until their boots take root.', drizzle), size: 'tower' },
  w004: { ...hero('Noonflower', 'Saves up the whole morning for one bright beam.', noon), size: 'tower' },
  s001: foe('Biscuit', 'A fox with a scarf and a promise to Russet.', biscuit),
  s002: foe('Private Pea', 'First out of the pod, first through the gate.', pea),
  s003: foe('Hush', 'A wolf made of moonlight. Thieves hear him only once.', hush),
  s004: foe('Cobble', 'A garden wall that got up to help. Mind the flower.', cobble),
  s005: foe('Mote', 'The last spark of the evening lantern, too curious to go out.', mote),
  f001: thing('Windle', 'Flies from the highest roof; even the wind looks up to it.', windle),
  b001: thing('Red Morning', 'Sewn from the first red of a summer morning.', redMorning),
  b002: thing('Oldroot', 'As long as it hangs, the walls remember that they are a tree.', oldroot),
  b003: thing('Three Thorns', 'Every hero who passes under it walks a little taller.', threeThorns),
  e001: foe('Grabbit', 'Took the candlestick first, so that he could see what else to take.', goblin),
  e002: foe('Rattles', 'Stole a hood against the cold, though he has nothing to freeze.', boneArcher),
  e003: foe('Nabber', 'Fetches anything. Never brings it back.', wolf),
  e004: foe('Jingle', 'Has the key to every pantry and flies in by the window anyway.', bat),
  e005: foe('Doorbert', 'That was our front door.', orc),
  e006: foe('Puffcap', 'Sulks in clouds. Please do not breathe in.', puffcap),
  e007: foe('Dugmore', 'Looks for cellars with a short fuse and thick glasses.', mole),
  e008: foe('Mumblebeak', 'Knows a bad word for everything, and each of them works.', hexer),
  e009: foe('Pinch', 'If it shines, it is hers. She drank from the goblet, then put it on.', pinch),
  e010: foe('Skitter', 'All fork, no manners, gone before the soup is cold.', skitter),
  e011: foe('Tubs', 'Was told to leave the bath, so he took it along.', tubs),
  e012: foe('Swag', 'Carries the sack. Has never asked what is in it.', swag),
  e101: foe('Lord Dangle', 'Dines by candlelight, wherever he happens to hit someone.', dangle),
  e102: foe('Rugwing', 'Other moths eat carpets. This one flies first class.', rugwing),
  e103: foe('Wallop', 'Hides behind the wall it stole, and walks on with it.', wallop),
  e104: foe('Count O’Clock', 'Moved into the hall clock. Time has been odd ever since.', oclock),
  e201: boss('Towerhead', 'Tried on the east turret and nobody dared to laugh.', troll),
  e202: boss('Dame Shingle', 'Sat on every roof in the valley, and wore them all.', shingle),
  e203: boss('Rammond', 'Never learned to knock. Carries the drawbridge, to be sure.', rammond),
  e204: boss('Maestro Squawk', 'Stole the organ and plays it at night. The choir has left.', squawk),
};
