#include "engine/host/InBetween.h"

#include "engine/core/Scenes.h"
#include "engine/math/Numbers.h"
#include "engine/ui/Canvas.h"

namespace {

// Whatever goes further in one tick has been put somewhere else, and was never on its way. In units, design pixels and degrees.
constexpr float kLongestStep = 2, kLongestInterfaceStep = 200, kWidestTurn = 90;

}  // namespace

void InBetween::Remember() {
  std::swap(before_, now_);
  now_.clear();
  ways_.clear();
  for (Object* root : Scenes::Roots()) Remember(*root, false);
}

void InBetween::Remember(Object& object, bool isInterface) {
  if (!object.IsActiveInHierarchy()) return;
  const Pose to{object.localPosition, object.localRotation, object.localScale};
  now_.emplace(object.Id(), to);
  if (const auto known = before_.find(object.Id()); known != before_.end() && known->second != to) {
    const Pose& from = known->second;
    const bool isMirrored = from.scale.x * to.scale.x < 0;
    if (Distance(from.position, to.position) < (isInterface ? kLongestInterfaceStep : kLongestStep) &&
        std::abs(to.rotation - from.rotation) < kWidestTurn && !isMirrored)
      ways_.push_back({&object, from, to});
  }
  isInterface = isInterface || object.Get<Canvas>();
  for (Object* child : object.Children()) Remember(*child, isInterface);
}

void InBetween::Show(float share, const std::function<void()>& draw) const {
  for (const auto& [object, from, to] : ways_)
    if (object)
      Put(*object, {Lerp(from.position, to.position, share), Lerp(from.rotation, to.rotation, share), Lerp(from.scale, to.scale, share)});
  draw();
  for (const Way& way : ways_)
    if (way.object) Put(*way.object, way.to);
}

void InBetween::Put(Object& object, const Pose& pose) {
  object.localPosition = pose.position;
  object.localRotation = pose.rotation;
  object.localScale = pose.scale;
}
