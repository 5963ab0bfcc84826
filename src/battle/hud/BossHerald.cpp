#include "battle/hud/BossHerald.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/camera/CameraControl.h"
#include "engine/tween/Tween.h"

namespace {

constexpr float kStaySeconds = 3, kLeaveSeconds = 0.3f;
constexpr float kShake = 0.09f, kShakeSeconds = 1.1f;

}  // namespace

void BossHerald::Announce(const std::string& bossName) {
  if (banner->IsVisible()) return;
  name->text = bossName;
  banner->alpha = 1;
  banner->SetVisible(true);
  Tween::To(*banner, banner->alpha, 0, kLeaveSeconds).SetDelay(kStaySeconds).InRealTime().OnComplete([this] { Hide(); });
  IfPresent(&SoundControl::PlayJingle, Sound("boss"));
  IfPresent(&CameraControl::Shake, kShake, kShakeSeconds);
}

void BossHerald::Hide() {
  if (!banner) return;
  Tween::StopAll(*banner);
  banner->SetVisible(false);
}

void AddBossHerald(Object& battleHud) {
  const BuildScope building;
  auto& herald = battleHud.AddChild<BossHerald>("Boss herald");
  Widget& banner = AddGroup(herald.object(), "Boss", Box::Around({960, 240}, {560, 92}, Anchor::Top));
  banner.interactive = false;
  banner.SetVisible(false);
  Theme::PopWhenShown(banner);
  herald.banner = &banner;
  herald.name = &Theme::AddRibbon(banner, "", Tone::Violet, {0, 0, 560, 92}).text;
  herald.name->style = Theme::kHeroWord.Sized(52).Colored(Theme::kPaleGold);
  Theme::AddIcon(banner, "hud/boss", {280, -38}, 130);
}
