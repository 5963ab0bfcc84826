#include "engine/particles/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Painter.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/tween/Ease.h"

namespace {

constexpr float kPixelsPerUnit = 100;

float Within(Vec2 range) { return Random::Effects().Range(range.x, range.y); }
Vec2 Heading(float degrees) { return Vec2{1, 0}.Rotated(degrees); }

float Opacity(const Emitter& emitter, float share) {
  const float rising = emitter.fadeIn > 0 ? Clamp01(share / emitter.fadeIn) : 1;
  const float falling = emitter.fadeOut > 0 ? Clamp01((1 - share) / emitter.fadeOut) : 1;
  return emitter.alpha * rising * falling;
}

}  // namespace

// A drawable has one place in the order of drawing, so what lies under the fighters needs one of its own.
class ParticleSystem::BehindLayer : public Drawable {
 public:
  explicit BehindLayer(const ParticleSystem& system) : system_(system) { sorting = system.behindSorting; }
  void Draw(Painter& painter) override { system_.DrawParticles(painter, true); }

 private:
  const ParticleSystem& system_;
};

ParticleSystem::ParticleSystem(const ParticleEffect& effect) : effect_(effect) { sorting.layer = SortingLayer::Effect; }

void ParticleSystem::OnCreate() {
  if (std::ranges::any_of(effect_.emitters, &Emitter::behind)) object().Add<BehindLayer>(*this);
  Play();
}

// Sparks from before must not fly on when a closed window opens again.
void ParticleSystem::OnDisable() {
  std::erase_if(particles_, [](const Particle& particle) { return !particle.emitter->lasting; });
  trail_.clear();
}

void ParticleSystem::Play(std::string_view stage) {
  if (stopped_) return;
  Follow();
  for (const Emitter& emitter : effect_.emitters) {
    if (emitter.stage != stage) continue;
    for (int i = 0; i < emitter.burst; ++i) Emit(emitter, static_cast<float>(i) / static_cast<float>(emitter.burst));
    if (emitter.rate > 0 && std::ranges::find(streams_, &emitter, &Stream::emitter) == streams_.end()) streams_.push_back({&emitter, 1});
  }
}

void ParticleSystem::StartTrails() { tracing_ = !stopped_ && !effect_.trails.empty(); }

void ParticleSystem::LayTrails(const std::vector<Vec2>& points) {
  for (const Vec2 point : points) trail_.push_back({point, 0});
}

void ParticleSystem::StopEmitting() {
  Follow();
  ExtendTrails(0);
  streams_.clear();
  tracing_ = false;
}

void ParticleSystem::Stop() {
  streams_.clear();
  tracing_ = false;
  stopped_ = true;
  target = nullptr;
}

void ParticleSystem::Clear() {
  particles_.clear();
  trail_.clear();
}

void ParticleSystem::Follow() {
  if (!target || !target->IsActiveInHierarchy()) return;
  object().SetPosition(target->Position());
  followed_ = true;
}

void ParticleSystem::OnLateUpdate() {
  if (followed_ && (!target || !target->IsActiveInHierarchy())) Stop();
  const float seconds = Time::Delta() * speed;
  Follow();
  if (seconds <= 0) return;
  Move(seconds);
  ExtendTrails(seconds);
  for (auto& [emitter, due] : streams_)
    for (due += emitter->rate * emissionRate * seconds; due >= 1; --due) Emit(*emitter, 0);

  const bool moreToCome = !streams_.empty() || tracing_ || (staysUntilStopped && !stopped_);
  if (moreToCome || !particles_.empty() || !trail_.empty()) return;
  Finished.Raise();
  object().Destroy();
}

void ParticleSystem::Emit(const Emitter& emitter, float orbitPhase) {
  const Vec2 scatter = emitter.orbit != 0 ? Vec2{} : Heading(Within({0, 360})) * emitter.area * std::sqrt(Within({0, 1}));
  particles_.push_back({
      .emitter = &emitter,
      .position = (emitter.offset + scatter) * spread + (emitter.follows ? Vec2{} : object().Position()),
      .velocity = Heading(Within(emitter.directionRange)) * Within(emitter.speedRange) * particleScale,
      .age = -Within(emitter.delayRange),
      .clock = 0,
      .life = std::max(Within(emitter.lifeRange), Time::kStep),
      .size = 1 + Within({-emitter.sizeSpread, emitter.sizeSpread}),
      .turn = Within(emitter.turnRange),
      .spin = Within(emitter.spinRange),
      .orbitPhase = orbitPhase,
  });
}

void ParticleSystem::Move(float seconds) {
  for (Particle& particle : particles_) {
    const Emitter& emitter = *particle.emitter;
    particle.age += seconds;
    if (emitter.lasting && !stopped_) particle.age = std::min(particle.age, particle.life * (1 - std::max(emitter.fadeOut, 0.01f)));
    if (particle.age < 0) continue;
    particle.clock += seconds;
    particle.velocity.y -= emitter.gravity * particleScale * seconds;
    particle.velocity *= std::max(0.f, 1 - emitter.drag * seconds);
    particle.position += particle.velocity * seconds;
    particle.turn += particle.spin * seconds;
  }
  std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.life; });
}

void ParticleSystem::ExtendTrails(float seconds) {
  float longest = 0;
  for (const Trail& trail : effect_.trails) longest = std::max(longest, trail.seconds);
  for (TrailPoint& point : trail_) point.age += seconds;
  std::erase_if(trail_, [longest](const TrailPoint& point) { return point.age > longest; });
  const Vec2 here = object().Position();
  if (tracing_ && (trail_.empty() || trail_.back().position != here)) trail_.push_back({here, 0});
}

Transform ParticleSystem::FromWorld() const { return object().WorldTransform().Inverse(); }

void ParticleSystem::Draw(Painter& painter) {
  for (const Trail& trail : effect_.trails) DrawTrail(painter, trail);
  DrawParticles(painter, false);
}

void ParticleSystem::DrawParticles(Painter& painter, bool behind) const {
  const Transform fromWorld = FromWorld();
  const Vec2 here = object().Position();
  for (const Particle& particle : particles_) {
    const Emitter& emitter = *particle.emitter;
    if (emitter.behind != behind || particle.age < 0) continue;
    const float share = particle.age / particle.life;
    Vec2 position = particle.position + (emitter.follows ? here : Vec2{});
    if (emitter.orbit != 0) position += Heading(360 * (particle.orbitPhase + emitter.orbit * particle.clock)) * emitter.area * spread;
    const float size = Lerp(emitter.size.x, emitter.size.y, Eased(Ease::OutCubic, share)) * particle.size * particleScale / kPixelsPerUnit;
    const float turn = emitter.pointsAhead ? particle.velocity.Angle() : particle.turn;
    const Color tint = emitter.color.value_or(color.value_or(effect_.color));
    painter.Draw(emitter.sprite, fromWorld * Transform::Of(position, 0, emitter.stretch * size) * Transform::Of({}, turn),
                 tint.WithAlpha(tint.a * Opacity(emitter, share)));
  }
}

void ParticleSystem::DrawTrail(Painter& painter, const Trail& trail) const {
  struct Edge {
    Vec2 left;
    Vec2 right;
    Color tint;
  };
  const Transform fromWorld = FromWorld();
  const Color tint = trail.color.value_or(color.value_or(effect_.color));
  const auto edgeAt = [&](size_t i) {
    const Vec2 along = (trail_[std::min(i + 1, trail_.size() - 1)].position - trail_[i ? i - 1 : 0].position).Normalized();
    const float strength = Clamp01(1 - trail_[i].age / trail.seconds);
    const Vec2 across = Vec2{-along.y, along.x} * (trail.width * particleScale * strength / 2);
    return Edge{fromWorld.Point(trail_[i].position + across), fromWorld.Point(trail_[i].position - across),
                tint.WithAlpha(trail.alpha * std::sqrt(strength))};
  };
  for (size_t i = 1; i < trail_.size(); ++i) {
    if (trail_[i].age >= trail.seconds) continue;
    const Edge from = edgeAt(i - 1), to = edgeAt(i);
    painter.DrawQuad(trail.sprite, {from.left, to.left, to.right, from.right}, {from.tint, to.tint, to.tint, from.tint});
  }
}
