#include "battle/effects/ParticleManager.h"

#include <algorithm>
#include <cmath>
#include <set>

#include "app/helpers/IfPresent.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/camera/EnvironmentVFXControl.h"
#include "engine/core/Engine.h"
#include "engine/draw/Screen.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/ui/Widget.h"

namespace {

// Effects are drawn for a figure one unit tall; on a page of the interface such a figure has about this many design pixels.
constexpr float kInterfaceScale = 320;
constexpr float kLightningStep = 0.4f;
constexpr float kLightningStray = 0.28f;

// Once, rather than at every arrow.
void ReportMissing(const Effect& effect) {
  static std::set<std::string> reported;
  if (reported.empty()) Engine::AtShutdown([] { reported.clear(); });
  if (reported.insert(effect.Name()).second) Log::Error("There is no effect effects/{}.json", effect.Name());
}

ParticleSystem* Make(const Effect& effect, Object* parent, const std::function<void(ParticleSystem&)>& setUp) {
  if (!effect || !ParticleManager::AreEffectsShown()) return nullptr;
  const ParticleEffect* data = ParticleEffect::Load("effects/" + effect.Name());
  if (!data) {
    ReportMissing(effect);
    return nullptr;
  }
  const BuildScope building;
  auto& system = (parent ? *parent : ParticleManager::Instance->object()).AddChild<ParticleSystem>(effect.Name(), *data);
  system.behindSorting = ParticleManager::kOnTheGround;
  setUp(system);
  return &system;
}

Object* ObjectOf(ParticleSystem* system) { return system ? &system->object() : nullptr; }

// What a figure wears stands in the crowd with it, so that whoever is nearer hides it too.
void FitToFigure(ParticleSystem& system, const SkeletonAnimation& figure) {
  system.spread = figure.Bounds().Max().y;
  system.particleScale = std::sqrt(std::max(system.spread, 1.f));
  const auto* group = figure.object().GetInParents<SortingGroup>();
  system.sorting = group ? group->sorting : figure.sorting;
  system.behindSorting = {system.sorting.layer, system.sorting.order - 1};
  ++system.sorting.step;
}

// An effect on a figure, with the number of those who want it there.
class WornEffect : public Component {
 public:
  explicit WornEffect(ParticleSystem& system) : system_(system) {}

  static WornEffect* Find(const Effect& effect, const Object& figure) {
    for (const Object* shown : ParticleManager::Instance->object().Children()) {
      auto* worn = shown->name == effect.Name() ? shown->Get<WornEffect>() : nullptr;
      if (worn && worn->system_.target == &figure) return worn;
    }
    return nullptr;
  }

  void Claim() { ++claims_; }
  void LetGo() { --claims_; }
  // Not at once: a stronger spell of the same kind may be about to take over.
  void OnLateUpdate() override {
    if (claims_ <= 0) system_.Stop();
  }

 private:
  ParticleSystem& system_;
  int claims_ = 1;
};

}  // namespace

bool ParticleManager::AreEffectsShown() { return !isParticleEffect && Instance && Screen::IsWatched(); }

Object* ParticleManager::InstantiateParticle(const Effect& effect, Object& parent) {
  if (!effect || !AreEffectsShown()) return nullptr;
  if (parent.GetInParents<Widget>()) {
    return ObjectOf(Make(effect, &parent, [](ParticleSystem& system) { system.spread = system.particleScale = kInterfaceScale; }));
  }
  const auto* figure = parent.GetInChildren<SkeletonAnimation>();
  if (WornEffect* worn = figure ? WornEffect::Find(effect, figure->object()) : nullptr) {
    worn->Claim();
    return &worn->object();
  }
  return ObjectOf(Make(effect, nullptr, [&parent, figure](ParticleSystem& system) {
    system.target = figure ? &figure->object() : &parent;
    if (!figure || !figure->Data()) return;
    FitToFigure(system, *figure);
    system.object().Add<WornEffect>(system);
  }));
}

Object* ParticleManager::InstantiateParticle(const Effect& effect, Vec2 position) {
  return ObjectOf(Make(effect, nullptr, [position](ParticleSystem& system) { system.object().SetPosition(position); }));
}

void ParticleManager::ShowArc(const Effect& effect, Vec2 from, Vec2 to) {
  Make(effect, nullptr, [from, to](ParticleSystem& system) {
    const int steps = std::max(3, static_cast<int>(Distance(from, to) / kLightningStep));
    const Vec2 across = (to - from).Normalized().Rotated(90) * kLightningStray;
    std::vector<Vec2> points{from};
    for (int i = 1; i < steps; ++i) {
      const float stray = Random::Effects().Range(0.2f, 1.f) * (i % 2 ? 1.f : -1.f);
      points.push_back(Lerp(from, to, static_cast<float>(i) / static_cast<float>(steps)) + across * stray);
    }
    points.push_back(to);
    system.LayTrails(points);
  });
}

void ParticleManager::DestroyParticle(Object* particle) {
  if (!particle) return;
  if (auto* worn = particle->Get<WornEffect>()) {
    worn->LetGo();
  } else if (auto* system = particle->Get<ParticleSystem>()) {
    system->Stop();
  } else {
    particle->Destroy();
  }
}

void ParticleManager::DestroyParticle(Object* particle, float seconds) {
  if (particle && Instance) Instance->After(seconds, [particle = Ref<Object>(particle)] { DestroyParticle(particle); });
}

void OptionTestPerformance::SetCloseVFX_4(bool value) {
  ParticleManager::isParticleEffect = value;
  IfPresent(&EnvironmentVFXControl::LeavesActive, !value);
  IfPresent(&EnvironmentVFXControl::FireActive, !value);
}
