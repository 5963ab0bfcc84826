// The leaders, who fight before the gate.
import { GOLD, GOLDD, GOLDL, STEEL } from '../kit/palette.mjs';
import { leader } from './folk.mjs';
import { greave } from './warriors.mjs';
import { bloom, dress, face, gem, leafS, limbs, petals } from '../kit/dress.mjs';
import { f, g, glow, ln, part, rr, sm } from '../kit/shapes.mjs';

// l001: marigold crown, standard with a blade
export const marigold = (t = 1) => {
  const fig = leader();
  fig.name = 'Marigold';
  if (t === 1) return fig;
  const crown = (...b) => g('translate(4 -48) rotate(-6) scale(1 .9)', ...b);
  return dress(fig, {
    cape: [t > 2 && (() => glow(0, -20, 140, '#FFC85A', 0.9)), null],
    weapon: [
      () =>
        part(sm('0,-118! 18,-122 34,-140 38,-162! 52,-138 44,-110 22,-98 0,-100!'), t > 2 ? '#FFE99A' : STEEL, { s: 4, h: 2 }) +
        part(sm('0,-118! -14,-122 -24,-134 -26,-150! -38,-130 -30,-110 -14,-100 0,-100!'), t > 2 ? '#FFE99A' : STEEL, { s: 4, h: 2 }),
      () => (t > 2 ? bloom(0, -106, 1.1, '#FF8A2A') : ''),
    ],
    head: [
      () => crown(petals(t > 2 ? 9 : 7, 30, t > 2 ? 62 : 54, 15, t > 2 ? '#F2604D' : '#F0752A', { from: -80, to: 66, s: 4, tip: '!' })),
      () => g('translate(4 -62) rotate(-6)', gem(-26, 2, 6, '#5FDDF2'), gem(32, 0, 6, '#5FDDF2')),
    ],
    torso: [
      null,
      () =>
        part(sm('-33,-40! -34,-56 -14,-60 -10,-46!'), GOLD, { s: 3, h: 2, ow: 4 }) +
        part(sm('33,-40! 34,-56 14,-60 12,-46!'), GOLD, { s: 3, h: 2, ow: 4 }),
    ],
  });
};

// l002: tulip helmet, long spear
export const tulio = (t = 1) => {
  const [C, CD, CL] = [
      ['#EE5A6A', '#B02A4E', '#FF8C90'],
      ['#E8466A', '#A42050', '#FF7C92'],
      ['#D8306E', '#8E1650', '#FF6C9A'],
    ][t - 1],
    G = '#4FA86A',
    GD = '#2A7048',
    HAIR = '#4A3054',
    rim = t > 1 ? GOLD : '#F3E6FF';
  return {
    name: 'Tulio',
    w: 128,
    parts: [
      ...limbs({
        sleeve: '#686E99',
        cuff: rim,
        fist: STEEL,
        hip: 18,
        hipY: -46,
        legF: greave('#AFBFDA', GD, t > 1 && GOLD),
        legN: greave(STEEL, G, t > 1 && GOLD),
        sh: 24,
        shY: -40,
        rF: -70,
        rU: 44,
        rL: -104,
        pad: part(sm('-19,4 -18,-14 0,-23 18,-14 19,4 0,9'), t > 1 ? GOLD : STEEL, { s: 5 }),
      }),
      {
        n: 'cape',
        p: 'torso',
        at: [-12, -46],
        z: 1,
        r: 8,
        d: () =>
          (t > 2 ? glow(0, -10, 140, '#FF9AC0', 0.9) : '') +
          // two long tulip leaves
          part(sm('0,-8! 18,20 10,60 -8,88! -26,60 -24,20'), GD, { s: 6, inn: ln('M-2 0Q-4 40-8 74', 3, '#1B5A3A') }) +
          part(sm('-4,-8! 2,24 -20,60 -50,80! -54,50 -36,14'), G, { s: 6, h: 3, inn: ln('M-10 0Q-20 40-44 68', 3, GD) }),
      },
      {
        n: 'weapon',
        p: 'armF',
        at: [0, 43],
        z: 2,
        r: 92,
        d: () =>
          part(rr(-5, -130, 10, 203, 5), t > 1 ? '#E8F4D8' : '#7CB85A', {
            s: 3,
            h: 1.5,
            inn: [-100, -60, -20, 20, 56].map((y) => f(`M-8 ${y}H8v6H-8Z`, t > 1 ? GOLD : GD)).join(''),
          }) +
          part(sm('4,-120! 28,-126 52,-112! 34,-104 48,-90! 24,-90 4,-98!'), C, { s: 4, h: 2 }) +
          leafS(-3, -116, -34, 36, 8, G, GD) +
          leafS(3, -116, 34, 36, 8, G, GD) +
          part(sm('0,-196! 13,-166 14,-144 0,-124! -14,-144 -13,-166'), t > 2 ? GOLDL : '#E8F0FC', {
            s: 5,
            h: 2,
            inn: f('M0-200V-120H20V-200Z', t > 2 ? GOLDD : '#9FB5D6', 'fill-opacity=".6"'),
          }),
      },
      {
        n: 'torso',
        p: null,
        at: [0, -46],
        z: 6,
        d: () =>
          part(sm('-24,-48 0,-58 24,-48 28,-16 36,10! 24,8 14,20! 0,10 -14,20! -24,8 -36,10! -28,-16'), G, {
            inn: ln('M-14-4V14M14-4V14M0-2V8', 3, GD),
          }) +
          part(sm('-26,-48 0,-59 26,-48 29,-24 18,-8 0,-3 -18,-8 -29,-24'), STEEL, { s: 7, h: 3, inn: ln('M3-58V-4', 3, '#8FA2C6') }) +
          part(sm('3,-44! 13,-34 12,-22 3,-14! -6,-22 -7,-34'), C, { s: 3, h: 1.5, ow: 4 }) +
          (t > 1 ? part(sm('-28,-10! 0,2 30,-10! 32,0! 0,13 -30,0!'), GOLD, { s: 3, h: 1.5, ow: 4 }) : ''),
      },
      {
        n: 'head',
        p: 'torso',
        at: [2, -54],
        z: 7,
        d: () =>
          face({ brow: HAIR, mouth: 'calm', skin: '#F2C09A' }) +
          // curled moustache
          part(sm('24,-16! 12,-17 4,-9 -8,-15! -4,-2 12,-1 24,-10! 34,-2 46,-4 50,-17! 40,-10 34,-17'), HAIR, { s: 2, h: 1.5, ow: 3.6 }) +
          part(sm('-38,-8! -46,-30 -40,-56! -22,-50 -22,-20!'), HAIR, { s: 4 }),
      },
      {
        n: 'helm',
        p: 'head',
        at: [2, -54],
        z: 8,
        r: -4,
        d: () =>
          '<g transform="translate(0 -6) scale(.92 .74)">' +
          (t > 2
            ? part(sm('40,-20! 66,-34 74,-62! 52,-64 36,-46!'), CL, { s: 4, h: 2 }) +
              part(sm('-38,-20! -64,-32 -74,-60! -50,-64 -34,-46!'), CL, { s: 4, h: 2 })
            : '') +
          // bud of three petals, closed round the head
          part(sm('-8,-30! -26,-66 -10,-98! 12,-112 18,-102! 40,-72 20,-30!'), CD, { s: 4 }) +
          part(sm('52,12! 56,-24 46,-62 26,-96! 8,-70 0,-36 6,4!'), C, { s: 8, h: 3, inn: ln('M40 0Q42-40 28-78', 3, CD) }) +
          part(sm('-48,26! -52,-20 -42,-62 -18,-100! 8,-70 18,-34 14,2! 0,-2 -28,6'), CL, {
            s: 9,
            h: 4,
            inn: ln('M-32 8Q-34-40-18-80M-8-4Q-4-40-14-70', 3, C),
          }) +
          '</g>' +
          part(sm('-49,8! -8,-10 52,-6! 54,5! 0,1 -48,20!'), rim, { s: 3, h: 1.5 }) +
          (t > 1 ? gem(14, -4, 6, '#5BD65A') : ''),
      },
    ],
  };
};
