#include "live/review/NReview.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "battle/waves/T_WaveControl.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "engine/data/DateTime.h"
#include "engine/data/Preferences.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/host/Device.h"
#include "engine/math/Random.h"
#include "engine/ui/TextInput.h"
#include "live/LivePieces.h"
#include "live/Uninvited.h"
#include "player/account/VersionControl.h"

namespace {

constexpr char kHasRated[] = "isReview";
constexpr char kBattles[] = "counterShow";
constexpr char kNotBefore[] = "timerShow";

void RestFor(TimeSpan time) { Preferences::SetLong(kNotBefore, (DateTime::UtcNow() + time).Ticks()); }

Object& AddBackground(Object& window, Sprite ground, const char* figure) {
  Widget& group = AddGroup(window, "Background");
  AddFigure(AddSunburst(group, ground, {48, 72, 300, 440}, {150, 220}), Figure(figure), {10, 70, 280, 340});
  return group;
}

}  // namespace

void NReview::OnCreate() {
  Instance = this;
  if (Preferences::GetLong(kNotBefore) == 0) RestFor(std::chrono::seconds(firstTimeShowSec));
}

void NReview::ShowRateUs() {
  JDebug::SetMessage(fmt::format("ShowRateUs{}", counterShow));
  if (Preferences::GetInt(kHasRated)) return;
  int battles = Preferences::GetInt(kBattles);
  if (battles >= counterShow && Preferences::GetLong(kNotBefore) < DateTime::UtcNow().Ticks()) {
    battles = 0;
    if (!waiting_) waiting_ = StartRoutine(ShowInTurn());
  }
  Preferences::SetInt(kBattles, battles + 1);
}

Routine NReview::ShowInTurn() {
  // Nobody likes to be asked right after a defeat.
  do co_await Uninvited::WaitForTurn();
  while (T_WaveControl::instance->isLastWaveNotPass);
  ForceShowRateUs();
}

void NReview::ForceShowRateUs() {
  const size_t shown = Random::Effects().Range(0, static_cast<int>(bgObjects.size()));
  for (size_t i = 0; i < bgObjects.size(); ++i) bgObjects[i]->SetActive(i == shown);
  inputComment->SetValue("");
  ShowStars(0);
  OpenPanel();
  // Also for those who leave the game rather than answer.
  RestFor(std::chrono::minutes(timerShow));
}

void NReview::ShowStars(int count) {
  rateCount_ = count;
  for (int i = 0; i < kStars; ++i) starList[i]->SetActive(i < count);
  submitButton->Interactable(count > 0);
  inputComment->object().Parent()->SetActive(count > 0 && count < kHappyStars);
}

void NReview::RateStar(int starCount) {
  ShowStars(starCount);
  if (starCount >= kHappyStars) Submit();
}

void NReview::Submit() {
  if (!isTest) Preferences::SetInt(kHasRated, 1);
  if (const std::string& words = inputComment->Value(); !words.empty())
    IfPresent(&CloudAnalyticsLogController::SentLogReview, rateCount_, words);
  const std::string& storePage = VersionControl::buildSettingVersion().StorePage;
  if (rateCount_ >= kHappyStars && !storePage.empty()) Device::OpenWebPage(storePage);
  ClosePanel();
}

void NReview::ClosePanel() {
  UIPanelBase::ClosePanel();
  RestFor(std::chrono::minutes(timerShow));
}

NReview& AddReviewPanel(Object& canvas) {
  const BuildScope building;
  auto [panel, window] = Theme::AddWindow<NReview>(canvas, "Rate Us", {1040, 560});
  panel.bgObjects = {&AddBackground(window, "live/ground-green", "figures/h001"),
                     &AddBackground(window, "live/ground-blue", "figures/h002"),
                     &AddBackground(window, "live/ground-gold", "figures/h003")};
  AddText(window, "How do you like Keepward?", {372, 84, 620, 60}, Theme::kTitle);
  for (int stars = 1; stars <= NReview::kStars; ++stars) {
    const Box box = Box::Around({682 + 118 * static_cast<float>(stars - 3), 220}, {116, 116});
    ButtonDynamic& star = Theme::AddPictureButton(window, fmt::format("Star {}", stars), "live/no-star", box);
    star.SetBTNAction([self = &panel, stars] { self->RateStar(stars); });
    Image& lit = Theme::AddIcon(star.object(), "live/star", {58, 58}, 116);
    Theme::PopWhenShown(lit);
    panel.starList.emplace_back(&lit.object());
  }
  panel.inputComment = &Theme::AddTextInput(window, "Comment", "What could be better?", {392, 306, 580, 72});
  panel.inputComment->characterLimit = 200;
  panel.submitButton = &Theme::AddButton(window, "Submit", Tone::Gold, {522, 410, 320, 96});
  panel.submitButton->SetBTNAction([self = &panel] { self->Submit(); });
  return panel;
}
