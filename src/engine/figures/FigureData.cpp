#include "engine/figures/FigureData.h"

#include <algorithm>

namespace {

template <class T>
const T* FindByName(const std::vector<T>& list, std::string_view name) {
  const auto found = std::ranges::find(list, name, &T::name);
  return found == list.end() ? nullptr : &*found;
}

}  // namespace

int FigureData::FindBone(std::string_view name) const {
  const BoneData* bone = FindByName(bones, name);
  return bone ? static_cast<int>(bone - bones.data()) : -1;
}

const SkinData* FigureData::FindSkin(std::string_view name) const {
  return name == kDefaultSkin && !skins.empty() ? &skins.front() : FindByName(skins, name);
}

const AnimationClip* FigureData::FindAnimation(std::string_view name) const { return FindByName(animations, name); }

bool FigureData::IsSound() const {
  const int count = static_cast<int>(bones.size());
  const auto isBone = [count](int index) { return index >= 0 && index < count; };
  for (int i = 0; i < count; ++i)
    if (bones[i].parent >= i || bones[i].aimsAt >= count) return false;
  for (const SkinData& skin : skins)
    for (const SkinPart& part : skin.parts)
      if (!isBone(part.bone) || part.looks.empty()) return false;
  for (const AnimationClip& clip : animations) {
    if (clip.duration <= 0) return false;
    for (const AnimationCurve& curve : clip.curves)
      if (!isBone(curve.bone) || curve.samples.empty()) return false;
  }
  return !skins.empty() && unit > 0;
}
