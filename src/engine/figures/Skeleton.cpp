#include "engine/figures/Skeleton.h"

#include <cmath>

#include "engine/draw/Painter.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"

namespace {

constexpr float kFlashSeconds = 0.11f;
constexpr float kFlashRest = 1;
constexpr float kFlashWhiteness = 0.8f;
// In units of the drawing.
constexpr float kKnockBack = 8;
// A pose older than this is not worth gliding from.
constexpr float kStalePose = 0.25f;
constexpr float kWidestAim = 35;

float ValueAt(const AnimationCurve& curve, float share) {
  const float place = share * static_cast<float>(curve.samples.size() - 1);
  const auto index = static_cast<size_t>(place);
  if (curve.property == BoneProperty::Look || index + 1 >= curve.samples.size()) return curve.samples[index];
  return Lerp(curve.samples[index], curve.samples[index + 1], place - static_cast<float>(index));
}

void Add(BonePose& bone, BoneProperty property, float value) {
  switch (property) {
    case BoneProperty::X:
      bone.position.x += value;
      break;
    case BoneProperty::Y:
      bone.position.y += value;
      break;
    case BoneProperty::Rotation:
      bone.rotation += value;
      break;
    case BoneProperty::ScaleX:
      bone.scale.x += value;
      break;
    case BoneProperty::ScaleY:
      bone.scale.y += value;
      break;
    case BoneProperty::Alpha:
      bone.alpha += value;
      break;
    case BoneProperty::Look:
      bone.look = static_cast<int>(value);
      break;
  }
}

// An arm that has swung right round glides back the short way.
BonePose Mix(const BonePose& from, const BonePose& to, float share) {
  const float rotation = to.rotation - std::remainder(to.rotation - from.rotation, 360.f) * (1 - share);
  return {Lerp(from.position, to.position, share), rotation, Lerp(from.scale, to.scale, share), Lerp(from.alpha, to.alpha, share), to.look};
}

}  // namespace

bool Skeleton::SetFigure(Figure figure, std::string_view skin) {
  figure_ = figure;
  data_ = figure.Data();
  skin_ = data_ ? data_->FindSkin(skin.empty() ? FigureData::kDefaultSkin : skin) : nullptr;
  const bool found = skin_ || !figure;
  if (data_ && !skin_) {
    Log::Warning("{} has no skin \"{}\"", figure.Name(), skin);
    skin_ = &data_->skins.front();
  }
  Initialize();
  return found;
}

void Skeleton::Initialize() {
  state.Reset(data_);
  displacedBone_ = -1;
  sinceFlash_ = kLongAgo;
  posedEntry_.reset();
  pose_.clear();
  mixFrom_.clear();
}

Rect Skeleton::Bounds() const {
  if (!data_) return {};
  Rect bounds = data_->bounds;
  if (Facing() < 0) bounds.x = -bounds.x - bounds.w;
  return bounds;
}

// A steady hail of arrows must not keep a figure white.
void Skeleton::Flash() {
  if (sinceFlash_ > kFlashRest) sinceFlash_ = 0;
}

float Skeleton::FlashStrength() const { return Clamp01(1 - sinceFlash_ / kFlashSeconds); }

std::optional<Transform> Skeleton::BoneTransform(std::string_view bone) {
  const int index = data_ ? data_->FindBone(bone) : -1;
  if (index < 0) return std::nullopt;
  PoseBones();
  return placed_[index].transform;
}

void Skeleton::DisplaceBone(std::string_view bone, Vec2 offset) {
  displacedBone_ = data_ ? data_->FindBone(bone) : -1;
  displacement_ = offset;
}

void Skeleton::Advance(float seconds) {
  sincePosed_ += seconds;
  sinceMixBegan_ += seconds;
  sinceFlash_ += seconds;
  state.Advance(seconds);
}

void Skeleton::PoseBones() {
  const TrackEntryPtr entry = state.Showing();
  if (entry != posedEntry_) {
    mixFrom_ = pose_;
    if (sincePosed_ > kStalePose) mixFrom_.clear();
    sinceMixBegan_ = sincePosed_;
    posedEntry_ = entry;
  }
  sincePosed_ = 0;

  pose_.clear();
  for (const BoneData& bone : data_->bones) pose_.push_back(bone.rest);
  if (entry) Sample(*entry);

  const float mixDuration = entry ? entry->mixDuration : TrackEntry::kDefaultMix;
  if (sinceMixBegan_ >= mixDuration) mixFrom_.clear();
  for (size_t i = 0; i < mixFrom_.size(); ++i) pose_[i] = Mix(mixFrom_[i], pose_[i], sinceMixBegan_ / mixDuration);
  PlaceBones();
}

void Skeleton::Sample(const TrackEntry& entry) {
  const AnimationClip& clip = *entry.Clip();
  float share = entry.ClipTime() / clip.duration;
  if (entry.IsLooping() && clip.events.empty()) {
    if (!loopShift_) loopShift_ = Random::Effects().Value();
    share = std::fmod(share + *loopShift_, 1.f);
  }
  for (const AnimationCurve& curve : clip.curves) Add(pose_[curve.bone], curve.property, ValueAt(curve, share));
}

void Skeleton::PlaceBones() {
  const float knock = kKnockBack * FlashStrength() * data_->unit;
  const Transform whole = Transform::Of({-knock * Facing(), 0}, 0, {data_->unit * Facing(), data_->unit});
  placed_.resize(pose_.size());
  for (int i = 0; i < std::ssize(pose_); ++i) {
    const BoneData& bone = data_->bones[i];
    BonePose pose = pose_[i];
    if (i == displacedBone_) pose.position += displacement_ / data_->unit;
    if (bone.aimsAt >= 0 && bone.aimsAt == displacedBone_) {
      const Vec2 rest = data_->bones[bone.aimsAt].rest.position;
      pose.rotation += std::clamp((rest + displacement_ / data_->unit).Angle() - rest.Angle(), -kWidestAim, kWidestAim);
    }
    const PlacedBone parent = bone.parent < 0 ? PlacedBone{whole} : placed_[bone.parent];
    placed_[i] = {parent.transform * Transform::Of(pose.position, pose.rotation, pose.scale), parent.alpha * Clamp01(pose.alpha)};
  }
}

void Skeleton::DrawFigure(Painter& painter) {
  if (!skin_) return;
  PoseBones();
  const bool isLarge = painter.toScreen.yAxis.Length() * data_->unit >= data_->largeFrom;
  // A giant that everybody shoots at would otherwise strobe.
  const float whiteness = kFlashWhiteness * Clamp01(2 * FlashStrength()) / std::max(1.f, data_->bounds.h);
  for (const SkinPart& part : skin_->parts) {
    const auto& [transform, alpha] = placed_[part.bone];
    if (alpha <= 0) continue;
    const auto look = static_cast<size_t>(pose_[part.bone].look);
    const PartPicture& picture = part.looks[look < part.looks.size() ? look : 0];
    painter.Draw(isLarge && picture.large ? picture.large : picture.small, transform, color.WithAlpha(color.a * alpha));
    if (whiteness > 0) painter.Draw(picture.small.Silhouette(), transform, Color{}.WithAlpha(color.a * alpha * whiteness));
  }
}
