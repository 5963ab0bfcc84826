#pragma once

#include <string_view>
#include <vector>

#include "engine/draw/Drawable.h"
#include "engine/particles/ParticleEffect.h"

// Plays one effect at its object, upright and at its own scale whatever the object's are, and draws only on the stream of random numbers
// that is meant for looks. It starts when its object is first switched on, and destroys it when it has nothing left to show and nothing
// more to come.
class ParticleSystem : public Drawable {
 public:
  explicit ParticleSystem(const ParticleEffect& effect);

  // It goes where this object goes, and stops when that one is gone or switched off. Unlike a child, it can then still fade out.
  Ref<Object> target;
  // Of all its distances, and of the particles themselves.
  float spread = 1;
  float particleScale = 1;
  // For the emitters that are `behind`.
  Sorting behindSorting{SortingLayer::Default};
  // More stages may come, so it stays even when it shows nothing.
  bool staysUntilStopped = false;
  // Factors on its clock and on how many particles its emitters give each second; both may change while it plays.
  float speed = 1;
  float emissionRate = 1;
  // In place of the effect's own colour.
  std::optional<Color> color;
  // When the last particle has burnt out, just before the object is destroyed.
  Event<> Finished;

  void OnCreate() override;
  void OnDisable() override;
  void OnLateUpdate() override;
  void Draw(Painter& painter) override;

  // Starts the emitters of a stage.
  void Play(std::string_view stage = {});
  // The trails follow it from where it is at the end of this frame.
  void StartTrails();
  // Lays the trails along a line of the world, all at once.
  void LayTrails(const std::vector<Vec2>& points);
  // No more particles and no more trail; it may be played again.
  void StopEmitting();
  // For good.
  void Stop();
  // Takes away what is in the air; the emitters go on.
  void Clear();

  size_t ParticleCount() const { return particles_.size(); }

 private:
  class BehindLayer;

  struct Particle {
    const Emitter* emitter;
    // In the world, or from the object if it follows.
    Vec2 position;
    Vec2 velocity;
    // Negative while it waits to be born. `clock` goes on while a lasting one's age stands still.
    float age;
    float clock;
    float life;
    float size;
    float turn;
    float spin;
    float orbitPhase;
  };

  struct Stream {
    const Emitter* emitter;
    float due;
  };

  struct TrailPoint {
    Vec2 position;
    float age;
  };

  void Follow();
  void Emit(const Emitter& emitter, float orbitPhase);
  void Move(float seconds);
  void ExtendTrails(float seconds);
  Transform FromWorld() const;
  void DrawParticles(Painter& painter, bool behind) const;
  void DrawTrail(Painter& painter, const Trail& trail) const;

  const ParticleEffect& effect_;
  std::vector<Particle> particles_;
  std::vector<Stream> streams_;
  std::vector<TrailPoint> trail_;
  bool followed_ = false;
  bool tracing_ = false;
  bool stopped_ = false;
};
