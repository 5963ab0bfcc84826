#include "collections/flags/UIFlagSkillIcon.h"

#include <cmath>

#include "app/Theme.h"
#include "app/helpers/ExtensionTime.h"
#include "app/helpers/JMath.h"
#include "app/panels/UINotificationManager.h"
#include "battle/phases/GameState.h"
#include "collections/flags/Flag.h"
#include "definitions/abilities/DataTypeSkill.h"
#include "definitions/buildings/DataPlayerFlag.h"
#include "skills/buildings/FlagSkillController.h"

void UIFlagSkillIcon::OnStart() {
  GameState& phases = *GameState::Instance;
  for (Event<>* decided : {&phases.VictoryPhase, &phases.LosePhase}) decided->Add(this, &UIFlagSkillIcon::Hide);
}

void UIFlagSkillIcon::Hide() {
  myPanel->SetActive(false);
  skill_.reset();
}

void UIFlagSkillIcon::Init(Flag& flag) {
  flag_ = &flag;
  skill_ = flag.skillControl->TryGetActiveSkill();
  myPanel->SetActive(skill_ != nullptr);
  if (!skill_) return;
  button->icon->sprite = flag.dataPlayerFlag->GetIconAbility();
  button->SetTextBTN(skill_->dataSkillCurrent().skillName);
  Refresh();
}

void UIFlagSkillIcon::UseSkill() {
  if (!flag_ || !skill_ || !GameState::IsPlaying() || !skill_->IsReady() || !skill_->CostCheck()) return;
  if (const std::optional<std::string> reason = skill_->UnmetSkillCondition()) {
    Refuse(*reason);
    return;
  }
  // The cast may end the battle.
  const std::shared_ptr<ISkill> skill = skill_;
  flag_->skillControl->UseActiveSkill();
  skill->ModifySkillCost(0, std::ldexp(1.f, flag_->skillControl->useCount));
  if (skill_) Refresh();
}

void UIFlagSkillIcon::OnUpdate() {
  if (!skill_) return;
  // A document that is loaded in mid-battle takes the flag down.
  if (!flag_) return Hide();
  if (GameState::IsPlaying() && !ExtensionTime::IsSkipFrame(2)) Refresh();
}

void UIFlagSkillIcon::Refresh() {
  const bool canPay = skill_->CostCheck();
  const float left = skill_->CooldownTimeLeft();
  gage->fill = skill_->OneUnitCooldownTimeLeft();
  secondsText->text = left > 0 ? fmt::to_string(std::ceil(left)) : "";
  cost->text = fmt::to_string(JMath::JRoundToInt(skill_->currentSkillCost()));
  costBan->SetActive(!canPay);
  readyGlow->SetActive(canPay && left <= 0 && skill_->IsSkillCondition());
}

UIFlagSkillIcon& AddFlagSkillIcon(Object& battleHud) {
  constexpr float kSide = 116;
  constexpr Vec2 kMiddle{kSide / 2, kSide / 2};
  constexpr Box kPlate{6, kSide - 16, kSide - 12, 38};
  auto& icon = AddGroup(battleHud, "Flag").object().Add<UIFlagSkillIcon>();
  ButtonDynamic& button = Theme::AddPictureButton(icon.object(), "Flag skill", {}, {1770, 752, kSide, kSide, Anchor::BottomRight});
  button.SetBTNAction([&icon] { icon.UseSkill(); });
  button.Visible(false);
  icon.button = &button;
  icon.myPanel = &button.object();

  Widget& face = AddGroup(button.object(), "Face");
  face.interactive = false;
  icon.readyGlow = &Theme::AddIcon(face, "collection/flag-ready", kMiddle, 160).object();
  button.icon = &Theme::AddIcon(face, {}, kMiddle, 120);
  icon.gage = &Theme::AddIcon(face, "collection/flag-veil", kMiddle, 120);
  icon.gage->fillFrom = FillFrom::Anticlockwise;
  icon.secondsText = &AddText(face, "", {0, 0, kSide, kSide - 12}, Theme::kLabel.Sized(38));
  button.text = &AddText(face, "", {-26, -36, kSide + 52, 32}, Theme::kLabel.Sized(24));

  AddImage(face, "collection/chip", {kPlate.x - 3, kPlate.y - 3, kPlate.w + 6, kPlate.h + 6}, Theme::kInk);
  AddImage(face, "collection/chip", kPlate, Color::Hex(0x2487EA));
  icon.costBan = &AddGroup(face, "Too dear").object();
  Theme::AddIcon(*icon.costBan, "collection/flag-veil", kMiddle, 120).alpha = 0.45f;
  AddImage(*icon.costBan, "collection/chip", kPlate, Color::Hex(0xB5305E));
  Theme::AddIcon(face, "icons/mana", {kPlate.x + 18, kPlate.y + 19}, 34);
  icon.cost = &AddText(face, "", {kPlate.x + 30, kPlate.y, kPlate.w - 36, kPlate.h}, Theme::kLabel.Sized(24));
  return icon;
}
