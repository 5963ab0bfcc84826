// The colours that many drawings share. A name that ends in D is the darker tone of its colour, one that ends in L the lighter.

export const INK = '#2E1A40';

// The garden folk
export const SKIN = '#FFD0A6';
export const GOLD = '#FFC53A';
export const GOLDD = '#D98A1E';
export const GOLDL = '#FFE99A';
export const STEEL = '#CBD8EC';
export const WOOD = '#B9733F';
export const WOODD = '#8A4E2C';
export const TEAL = '#1BA5B0';
export const CORAL = '#F2604D';
export const CREAM = '#FFF1D2';
export const FLUFF = '#FFFDF6';
export const FLUFFD = '#DBD5EE';
export const LEAF = '#62BE45';
export const LEAFD = '#2F8F4A';

// The Pilferers, and what they stole
export const BONE = '#FFF3DC';
export const WINE = '#B5305E';
export const WINED = '#7C1D4B';
export const DUSK = '#6B4BA8';
export const DUSKD = '#47307A';
export const IRON = '#8089A8';
