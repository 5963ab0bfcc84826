// Reads a score and writes it as a MIDI file. A score is plain text, one statement a line; "//" starts a comment.
//
//   seconds 1.8                       the length of a bar
//   loudness -20                      in decibels, of the loudest moment; of a loop, on average
//   loop                              the end runs into the beginning
//   voice harp 46 low=G3 pan=-30      a name, a General MIDI program (or "drums"), and any of volume, pan, reverb, hold, low
//   part A                            the lines below belong to this part
//   chords G | Em | C D | G           one entry for each bar: it sets the part's length
//   harp 1 5 8 10 | G4 - . *          what a voice plays; a line with fewer bars than the part repeats
//   play A A B                        the order of the parts
//
// The words of a bar share its time evenly. A word is a note (F#4), a degree of the chord counted from the voice's `low` note
// (1 3 5 8 10 12 15), the whole chord (*), a drum's name, or several of these joined by "+". "-" holds and "." rests.
// A trailing "!" is louder, a trailing "?" softer.

const TICKS_PER_BAR = 1920;
const DRUM_CHANNEL = 9;
const DRUMS = { kick: 36, stick: 37, snare: 38, floor: 41, tom: 45, crash: 49, tamb: 54, shake: 70, block: 76, triangle: 81 };
const SEMITONES = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };
const VELOCITY = { '': 84, '!': 106, '?': 60 };

const pitchClass = (letter, sign) => SEMITONES[letter] + (sign === '#') - (sign === 'b');

function readNote(word) {
  const match = /^([A-G])([#b]?)(\d)$/.exec(word);
  if (!match) throw new Error(`"${word}" is not a note`);
  return pitchClass(match[1], match[2]) + 12 * (Number(match[3]) + 1);
}

function readChord(word) {
  const match = /^([A-G])([#b]?)(m?)$/.exec(word);
  if (!match) throw new Error(`"${word}" is not a chord`);
  return { root: pitchClass(match[1], match[2]), third: match[3] ? 3 : 4 };
}

function pitches(word, voice, chord) {
  if (word in DRUMS) return [DRUMS[word]];
  const above = (pitch) => voice.low + ((((pitch - voice.low) % 12) + 12) % 12);
  if (word === '*') return [0, chord.third, 7].map((step) => above(chord.root + step));
  const step = { 1: 0, 3: chord.third, 5: 7, 8: 12, 10: 12 + chord.third, 12: 19, 15: 24 }[word];
  return [step === undefined ? readNote(word) : above(chord.root) + step];
}

function readVoice([program, ...settings], index) {
  const { low = 'C3', ...numbers } = Object.fromEntries(settings.map((setting) => setting.split('=')));
  return {
    program: Number(program) || 0,
    channel: program === 'drums' ? DRUM_CHANNEL : index + (index >= DRUM_CHANNEL),
    low: readNote(low),
    ...{ volume: 100, pan: 0, reverb: 50, hold: 0.96 },
    ...Object.fromEntries(Object.entries(numbers).map(([key, value]) => [key, Number(value)])),
  };
}

// The notes of one line, with times in bars from the start of its part.
function readLine(bars, voice, chords) {
  const notes = [];
  let sounding = [];
  chords.forEach((barChords, bar) => {
    const words = bars[bar % bars.length];
    words.forEach((word, i) => {
      const length = 1 / words.length;
      if (word === '-') return sounding.forEach((note) => (note.length += length));
      const [, names, accent] = /^(.*?)([!?]?)$/.exec(word);
      const chord = barChords[Math.floor((i * barChords.length) / words.length)];
      const velocity = VELOCITY[accent] + (i === 0 ? 6 : 0);
      const struck = word === '.' ? [] : names.split('+').flatMap((name) => pitches(name, voice, chord));
      sounding = struck.map((pitch) => ({ voice, pitch, velocity, start: bar + i * length, length }));
      notes.push(...sounding);
    });
  });
  return notes;
}

export function readScore(text) {
  const score = { seconds: 2, loudness: -20, loop: false, voices: {}, notes: [], bars: 0 };
  const parts = {};
  let part;
  const read = ([keyword, ...words]) => {
    const bars = () =>
      words
        .join(' ')
        .split('|')
        .map((bar) => bar.trim().split(' '));
    if (keyword === 'seconds' || keyword === 'loudness') score[keyword] = Number(words[0]);
    else if (keyword === 'loop') score.loop = true;
    else if (keyword === 'voice') score.voices[words[0]] = readVoice(words.slice(1), Object.keys(score.voices).length);
    else if (keyword === 'part') part = parts[words[0]] = { notes: [] };
    else if (keyword === 'chords') part.chords = bars().map((bar) => bar.map(readChord));
    else if (keyword in score.voices) part.notes.push(...readLine(bars(), score.voices[keyword], part.chords));
    else if (keyword === 'play')
      for (const name of words) {
        if (!parts[name]) throw new Error(`there is no part "${name}"`);
        score.notes.push(...parts[name].notes.map((note) => ({ ...note, start: note.start + score.bars })));
        score.bars += parts[name].chords.length;
      }
    else throw new Error(`"${keyword}" is neither a statement nor a voice`);
  };
  text.split('\n').forEach((line, index) => {
    const statement = line.replace(/\/\/.*/, '').trim();
    try {
      if (statement) read(statement.split(/\s+/));
    } catch (error) {
      throw new Error(`line ${index + 1}: ${error.message}`);
    }
  });
  return score;
}

function variableLength(value) {
  const bytes = [value & 127];
  while ((value >>= 7)) bytes.unshift((value & 127) | 128);
  return bytes;
}

// `tail` is the time in seconds that the last notes get to ring out.
export function toMidi(score, tail) {
  const bigEndian = (value, count) => Array.from({ length: count }, (_, i) => (value >> (8 * (count - 1 - i))) & 255);
  const events = [[0, [0xff, 0x51, 3, ...bigEndian(Math.round((score.seconds * 1e6) / 4), 3)]]];
  for (const { channel, program, volume, pan, reverb } of Object.values(score.voices))
    events.push(
      [0, [0xc0 | channel, program]],
      ...[
        [7, volume],
        [10, 64 + pan],
        [91, reverb],
      ].map((set) => [0, [0xb0 | channel, ...set]]),
    );
  score.notes.forEach(({ voice, pitch, velocity, start, length }, index) => {
    // No player strikes two notes exactly alike.
    const unevenness = ((index * 37) % 11) - 5;
    events.push(
      [start, [0x90 | voice.channel, pitch, velocity + unevenness]],
      [start + length * voice.hold, [0x80 | voice.channel, pitch, 0]],
    );
  });
  events.push([score.bars + tail / score.seconds, [0xff, 0x2f, 0]]);
  let last = 0;
  const track = events
    .sort((a, b) => a[0] - b[0])
    .flatMap(([bars, bytes]) => {
      const tick = Math.round(bars * TICKS_PER_BAR);
      const delay = variableLength(tick - last);
      last = tick;
      return [...delay, ...bytes];
    });
  const header = [...Buffer.from('MThd'), ...bigEndian(6, 4), 0, 0, 0, 1, ...bigEndian(TICKS_PER_BAR / 4, 2)];
  return Buffer.from([...header, ...Buffer.from('MTrk'), ...bigEndian(track.length, 4), ...track]);
}
