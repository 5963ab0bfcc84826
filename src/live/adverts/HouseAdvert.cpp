#include "live/adverts/HouseAdvert.h"

#include <cmath>

#include "app/Theme.h"
#include "engine/figures/SkeletonGraphic.h"
#include "live/LivePieces.h"

namespace {

struct Poster {
  const char* figure;
  const char* product;
  const char* headline;
  const char* slogan;
};

constexpr Poster kPosters[]{
    {"figures/h001", "items/bow", "Hazel's Bows", "Grown straight, strung tight.\nNine out of ten goblins would rather you didn't."},
    {"figures/h002", "items/staff", "Orlo's Falling Stars", "Fresh from the sky every night.\nPlease mind your hat."},
    {"figures/h003", "items/sword", "Bristle's Blades", "Sharp at one end, handy at the other.\nFree lesson on which is which!"},
};

}  // namespace

void HouseAdvert::Load() {
  state_ = State::Loading;
  StartRoutine(FinishLoading());
}

Routine HouseAdvert::FinishLoading() {
  co_await NextFrame();
  state_ = State::Loaded;
  Loaded.Raise();
}

void HouseAdvert::Show() {
  state_ = State::Empty;
  const Poster& poster = kPosters[nextPoster_++ % std::size(kPosters)];
  stage->DestroyChildren();
  AddFigure(*stage, Figure(poster.figure));
  product->sprite = poster.product;
  headline->text = poster.headline;
  slogan->text = poster.slogan;
  ShowTime(kSeconds);
  object().SetAsLastSibling();
  OpenPanel();
  Opening.Raise();

  playing_.Stop();
  playing_ = Tween::Value(*this, kSeconds, 0, kSeconds, [this](float left) { ShowTime(left); });
  playing_.SetEase(Ease::Linear).InRealTime().OnComplete([this] {
    RewardEarned.Raise(1, "Reward");
    ClosePanel();
  });
}

void HouseAdvert::ShowTime(float secondsLeft) {
  progress->fill = 1 - secondsLeft / kSeconds;
  countdown->text = fmt::format("Your reward comes in {:.0f}", std::ceil(secondsLeft));
  product->object().localRotation = 10 * std::sin(secondsLeft * 4);
}

void HouseAdvert::ClosePanel() {
  playing_.Stop();
  UIPanelBase::ClosePanel();
  Closed.Raise();
}

HouseAdvert& AddHouseAdvert(Object& canvas) {
  const BuildScope building;
  auto [advert, window] = Theme::AddWindow<HouseAdvert>(canvas, "Advert", {1320, 780});
  advert.isCheckSession = false;
  Widget& poster = AddSunburst(window, "live/ground-gold", {44, 64, 1232, 590}, {290, 330});
  advert.stage = &AddGroup(poster, "Star", {50, 70, 480, 490}).object();
  advert.product = &Theme::AddIcon(poster, {}, {870, 300}, 220);
  advert.headline = &AddText(poster, "", {540, 60, 660, 110}, Theme::kHeroWord.Sized(72));
  advert.slogan =
      &AddText(Theme::AddCard(poster, "Slogan", {550, 430, 640, 120}), "", Box::Fill(14), Theme::kBody.Sized(28).Aligned(Align::Center));
  const Theme::Bar bar = Theme::AddBar(window, "Time", BarTone::Green, {44, 682, 1232, 48});
  advert.progress = &bar.fill;
  advert.countdown = &bar.text;
  return advert;
}
