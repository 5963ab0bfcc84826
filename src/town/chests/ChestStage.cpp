#include "town/chests/ChestStage.h"

#include <utility>

#include "app/Theme.h"
#include "engine/math/Random.h"
#include "town/items/ItemNotice.h"
#include "town/items/TierGlow.h"

namespace {

constexpr Vec2 kMiddle{960, 620}, kAside{960, 850};
constexpr float kSide = 480;
constexpr int kPictures = 3;

}  // namespace

void ChestStage::Reset(ItemTier tier) {
  tier_ = tier;
  shake_.Stop();
  for (Object* part : {&object(), &chest->object(), chest->object().Parent(), &glow->object()}) {
    Tween::StopAll(*part);
    part->localScale = {1, 1};
    part->localRotation = 0;
  }
  object().localPosition = kMiddle;
  glow->tier = tier;
  glow->object().localScale = {0.5f, 0.5f};
  ShowPicture(0);
}

void ChestStage::Shake() {
  Object& body = *chest->object().Parent();
  shake_ = Tween::Sequence(*this);
  for (const auto& [degrees, size] : {std::pair{2.f, 1.1f}, {5.f, 1.2f}, {9.f, 1.3f}}) {
    shake_.Call([] { PlayItemSound("chest-rattle"); });
    shake_.Append(Tween::PunchRotation(body, degrees, 1, 30)).Join(Tween::Scale(body, {size, size}, 1));
  }
  shake_.Append(Tween::PunchScale(body, {0.2f, 0.2f}, 0.4f, 1));
}

void ChestStage::Poke() {
  Tween::StopAll(chest->object());
  Tween::PunchScale(*chest, {0.08f, 0.08f}, 0.15f);
}

Routine ChestStage::Burst() {
  Tween::Scale(*glow, {1, 1}, 0.8f).SetEase(Ease::InCubic);
  co_await Seconds(0.5f);
  PlayItemSound("chest-open");
  for (int picture = 1; picture < kPictures; ++picture) {
    co_await Seconds(0.1f);
    ShowPicture(picture);
  }
  ThrowSparks();
}

void ChestStage::StepAside() {
  Tween::Scale(object(), {0.55f, 0.55f}, 0.5f);
  Tween::LocalMove(object(), kAside, 0.5f);
}

void ChestStage::ShowPicture(int picture) { chest->sprite = fmt::format("items/chest-{}-{}", tier_, picture); }

void ChestStage::ThrowSparks() {
  Random& random = Random::Effects();
  const Vec2 mouth{kSide / 2, kSide / 2};
  for (int left = 6 * static_cast<int>(tier_); left > 0; --left) {
    Image& spark = Theme::AddIcon(object(), left % 3 == 0 ? "icons/star" : "effects/spark", mouth, random.Range(40.f, 90.f));
    const float seconds = random.Range(0.6f, 1.1f);
    Tween::LocalMove(spark, mouth + Vec2{0, -random.Range(260.f, 620.f)}.Rotated(random.Range(-80.f, 80.f)), seconds);
    Tween::To(spark, spark.alpha, 0, seconds).SetEase(Ease::InCubic).OnComplete([&spark] { spark.object().Destroy(); });
  }
}

ChestStage& AddChestStage(Object& parent) {
  Object& group = AddGroup(parent, "Chest stage", Box::Around(kMiddle, {kSide, kSide}));
  auto& stage = group.Add<ChestStage>();
  stage.glow = &AddWidget<TierGlow>(group, "Glow", Box::Around({kSide / 2, kSide / 2}, {1700, 1700}));
  stage.chest = Theme::AddPictureButton(AddGroup(group, "Body"), "Chest", {}, Box::Fill()).myBTN;
  stage.chest->dips = false;
  return stage;
}
