#include "engine/draw/WorldPass.h"

#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Painter.h"

void WorldPass::Draw(const Camera& camera, DrawList& list) {
  entries_.clear();
  for (const Object* root : Scenes::Roots()) Collect(*root, camera.WorldToScreen(), nullptr);
  std::ranges::stable_sort(entries_, {}, [](const Entry& entry) { return std::tie(entry.outer, entry.place, entry.inner); });
  for (const Entry& entry : entries_) {
    Painter painter(list);
    painter.toScreen = entry.toScreen;
    Guard("Draw", &typeid(*entry.drawable), [&] { entry.drawable->Draw(painter); });
  }
}

void WorldPass::Collect(const Object& object, const Transform& parentToScreen, const Group* group) {
  if (!object.IsActiveInHierarchy() || object.Get<OutsideWorld>()) return;
  const Transform toScreen = parentToScreen * object.LocalTransform();
  const auto rankOf = [&](const Sorting& sorting) {
    return Rank{sorting.layer, sorting.order, sorting.byY ? toScreen.origin.y : 0, sorting.step};
  };

  Group own;
  if (const auto* sortingGroup = group ? nullptr : object.Get<SortingGroup>(); sortingGroup && sortingGroup->IsRunning()) {
    own = {rankOf(sortingGroup->sorting), entries_.size()};
    group = &own;
  }
  for (const auto& component : object.Components()) {
    auto* drawable = dynamic_cast<Drawable*>(component.get());
    if (!drawable || !drawable->IsRunning()) continue;
    const Rank rank = rankOf(drawable->sorting);
    entries_.push_back({group ? group->rank : rank, group ? group->place : entries_.size(), rank, drawable, toScreen});
  }
  for (const Object* child : object.Children()) Collect(*child, toScreen, group);
}
