#include "engine/input/Collider.h"

#include "engine/core/Scenes.h"

Collider* Collider::At(Vec2 world) {
  std::vector<Collider*> hits = Scenes::FindAll<Collider>();
  std::erase_if(hits, [&](const Collider* collider) { return !collider->IsRunning() || !collider->Contains(world); });
  if (hits.empty()) return nullptr;
  return std::ranges::min(hits, {}, [&](const Collider* hit) { return std::pair(-hit->priority, Distance(hit->WorldCenter(), world)); });
}
