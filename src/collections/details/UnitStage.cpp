#include "collections/details/UnitStage.h"

#include "app/Theme.h"
#include "app/widgets/UISkeletonIcon.h"
#include "battle/effects/ParticleManager.h"
#include "collections/lists/Exhibit.h"
#include "definitions/units/DataUnitTier.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/tween/Tween.h"

namespace {

constexpr Vec2 kStageSize{398, 664};
constexpr Vec2 kFeet{kStageSize.x / 2, 596};
constexpr Color kGainColor = Color::Hex(0xC8F065);

constexpr Vec2 kFigureRoom{350, 490};

// A figure is fitted by its outline. One that holds something far out is shown smaller, so that its feet stay on the stump.
void StandOnStump(SkeletonGraphic& figure) {
  constexpr float kMostOffCentre = 45;
  const Rect bounds = figure.Bounds();
  if (bounds.w <= 0 || bounds.h <= 0) return;
  const float reach = std::max(-bounds.x, bounds.x + bounds.w);
  const float scale = std::min({kFigureRoom.x / bounds.w, kFigureRoom.y / bounds.h, (kFigureRoom.x / 2 + kMostOffCentre) / reach});
  const float width = bounds.w * scale;
  figure.Place({std::clamp(kFigureRoom.x / 2 + bounds.x * scale, 0.f, std::max(0.f, kFigureRoom.x - width)), 0, width, kFigureRoom.y});
}

Effect GetElementUpgradeVFX(Elements element) { return Effect("level-up/" + EnumName(element)); }

void Pop(Object& object, Vec2 from) {
  Tween::StopAll(object);
  object.localScale = from;
  Tween::Scale(object, {1, 1}, 0.3f).SetEase(Ease::OutBack).InRealTime();
}

// It is gone afterwards.
void RiseAndFade(Widget& widget, float rise, float seconds) {
  Object& object = widget;
  Tween::LocalMoveY(object, object.localPosition.y - rise, seconds).InRealTime();
  Tween::To(widget, widget.alpha, 0, seconds).SetEase(Ease::InCubic).InRealTime().OnComplete([&object] { object.Destroy(); });
}

}  // namespace

void UnitStage::Show(const Exhibit& exhibit, std::string_view ribbon) {
  levelTMP->text = ribbon;
  levelTMP->object().Parent()->SetActive(!ribbon.empty());
  if (shownID_ == exhibit.id) return;
  Clear();
  shownID_ = exhibit.id;
  element_ = exhibit.colours;
  backdrop->sprite = "collection/stage-" + EnumName(element_);
  elementIcon->SetVisible(false);
  for (Image* star : stars) star->SetVisible(false);
  idleAnimation_ = exhibit.idle;
  cheerAnimation_.clear();
  exhibit.ShowOn(*uiSkeletonIcon, true);
  if (exhibit.figure) StandOnStump(*uiSkeletonIcon->skeletonGraphic);
  Pop(uiSkeletonIcon->object(), {0.88f, 0.88f});
}

void UnitStage::Show(const DataUnitTier& unit, int level) {
  Show(Exhibit::Of(unit), fmt::format("Lv. {}", level));
  elementIcon->sprite = "elements/" + EnumName(unit.unitElement);
  elementIcon->SetVisible(true);
  for (size_t star = 0; star < stars.size(); ++star) stars[star]->SetVisible(star < static_cast<size_t>(unit.unitTier));
  if (const DataSkeletonAnimation* skeleton = unit.GetDataSkeleton()) cheerAnimation_ = skeleton->victory_name;
}

void UnitStage::Clear() {
  shownID_.clear();
  skeletonBg->DestroyChildren();
  air->object().DestroyChildren();
}

void UnitStage::Cheer() {
  Pop(uiSkeletonIcon->object(), {1.08f, 0.9f});
  ParticleManager::InstantiateParticle(GetElementUpgradeVFX(element_), *skeletonBg);

  SkeletonGraphic& figure = *uiSkeletonIcon->skeletonGraphic;
  if (!figure.Data() || !figure.Data()->FindAnimation(cheerAnimation_)) return;
  // Quick taps must not keep it at the first instant of its pose.
  if (const TrackEntryPtr playing = figure.state.Current(0); playing && !playing->IsLooping()) return;
  figure.state.SetAnimation(0, cheerAnimation_, false);
  figure.state.AddAnimation(0, idleAnimation_, true, 0);
}

void UnitStage::ShowLevelsGained(int levels) {
  Cheer();
  Pop(*levelTMP->object().Parent(), {1.25f, 1.25f});
  if (lastGain_) lastGain_->Destroy();
  Text& gain = AddText(*air, fmt::format("+{}", levels), Box::Around({312, 320}, {160, 80}), Theme::kHeroWord.Colored(kGainColor));
  lastGain_ = &gain.object();
  Pop(gain, {1.4f, 1.4f});
  RiseAndFade(gain, 100, 0.7f);
}

UnitStage& AddUnitStage(Object& parent, Vec2 corner) {
  Widget& frame = AddGroup(parent, "Stage", {corner.x, corner.y, kStageSize.x, kStageSize.y});
  auto& stage = frame.object().Add<UnitStage>();
  stage.backdrop = &AddImage(frame, {});

  Widget& light = AddGroup(frame, "Light");
  light.clips = true;
  Image& rays = Theme::AddIcon(light, "collection/rays", {kStageSize.x / 2, 334}, 760);
  rays.color = Color::Hex(0xFFFDE0, 0.7f);
  Tween::Rotate(rays, 360, 70).SetEase(Ease::Linear).Repeat(Tween::kForever).InRealTime();
  AddImage(frame, "collection/stage-front", {-8, -8, kStageSize.x + 16, kStageSize.y + 16});

  // Shadows and leaps stay inside the frame.
  Widget& inside = AddGroup(frame, "Inside", Box::Fill(3));
  inside.clips = true;
  stage.skeletonBg = &inside.object().AddChild("Behind", kFeet);
  stage.uiSkeletonIcon = &AddSkeletonIcon(inside, {21, kFeet.y - 493, kFigureRoom.x, kFigureRoom.y});
  stage.uiSkeletonIcon->object().Get<Widget>()->SetPivot({0.5f, 1});
  stage.air = &AddGroup(frame, "Air");

  stage.levelTMP = &Theme::AddRibbon(frame, "", Tone::Coral, {59, -18, 280, 60}).text;
  stage.levelTMP->style.size = 38;
  Layout& stars = AddRow(frame, "Tier", {0, 50, kStageSize.x, 46}, -6, 0.5f);
  for (Ref<Image>& star : stage.stars) star = &Theme::AddIcon(stars, "icons/star", {}, 50);
  stage.elementIcon = &Theme::AddIcon(frame, {}, {48, 104}, 68);
  return stage;
}
