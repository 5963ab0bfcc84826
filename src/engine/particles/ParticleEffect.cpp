#include "engine/particles/ParticleEffect.h"

#include "engine/data/Json.h"

namespace {

[[maybe_unused]] const bool kRegistered = (Assets::Register<ParticleEffect>("ParticleEffect"), true);

}  // namespace

const ParticleEffect* ParticleEffect::Load(std::string_view path) { return Assets::Load<ParticleEffect>(path); }
