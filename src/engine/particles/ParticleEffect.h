#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Color.h"
#include "engine/math/Vec2.h"

// One kind of particle of an effect. Lengths are in units, times in seconds, angles in degrees; a pair that is called a range is the
// least and the most of a random value.
struct Emitter {
  // It starts when the effect is told to play this stage.
  std::string stage;
  Sprite sprite;
  // Its own colour; without one, that of the effect.
  std::optional<Color> color;
  float alpha = 1;
  // Drawn under whoever stands there.
  bool behind = false;

  // So many at once, and so many each second from then on until the effect is stopped.
  int burst = 0;
  float rate = 0;
  // The burst stays until the effect is stopped, and only then lives out the rest of its life.
  bool lasting = false;
  Vec2 delayRange;
  Vec2 lifeRange{0.5f, 0.5f};

  // They are born in an ellipse with these radii round the offset, and move along with the effect only if they follow.
  Vec2 offset;
  Vec2 area;
  bool follows = false;
  Vec2 speedRange;
  Vec2 directionRange{0, 360};
  float gravity = 0;
  // The share of the speed that is lost in a second; may be above 1.
  float drag = 0;
  // In place of all that, the burst circles evenly spaced on the ellipse, so many times a second.
  float orbit = 0;

  // At birth and at death; 1 shows 100 design pixels as one unit. `stretch` flattens it after it has been turned, as if on the ground.
  Vec2 size{1, 1};
  float sizeSpread = 0;
  Vec2 stretch{1, 1};
  Vec2 turnRange;
  Vec2 spinRange;
  bool pointsAhead = false;
  // Shares of its life.
  float fadeIn = 0;
  float fadeOut = 0.5f;

  FIELDS(stage, sprite, color, alpha, behind, burst, rate, lasting, delayRange, lifeRange, offset, area, follows, speedRange,
         directionRange, gravity, drag, orbit, size, sizeSpread, stretch, turnRange, spinRange, pointsAhead, fadeIn, fadeOut);
};

// A ribbon along the way that the effect has come, which thins and fades with age.
struct Trail {
  Sprite sprite;
  std::optional<Color> color;
  float alpha = 1;
  float width = 0.1f;
  float seconds = 0.2f;

  FIELDS(sprite, color, alpha, width, seconds);
};

// What a particle system plays. A file that inherits from another and names only `color` is the same effect in other colours.
class ParticleEffect : public Asset {
 public:
  Color color;
  std::vector<Emitter> emitters;
  std::vector<Trail> trails;

  FIELDS(color, emitters, trails);

  // By its path among the assets; null if there is none.
  static const ParticleEffect* Load(std::string_view path);
};
