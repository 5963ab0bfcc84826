#include "community/profile/UIPlayerProfile.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "community/OwnPlayer.h"
#include "community/profile/Portrait.h"
#include "engine/draw/Utf8.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr size_t kNameOnMainScreen = 12;

void AddCorner(Object& hud, UIPlayerProfile& panel) {
  panel.shortcut = &Theme::AddPictureButton(hud, "Profile", {}, {4, 2, 384, 54, Anchor::TopLeft});
  Object& corner = panel.shortcut->object();
  Image& plate = Theme::AddPlate(corner, "Name", {76, 8, 304, 42});
  panel.namePlayerMainScene = &AddText(plate, "", {36, 0, -16, 0}, Theme::kLabel.Sized(28).Aligned(Align::Left));
  panel.profileImageMainScene = &AddPortrait(corner, {0, 0, 100, 100}, Portrait::Frame::Round);
  panel.profileImageMainScene->blocksPointer = true;
  panel.shortcut->SetBTNAction(&panel, [&panel] { panel.OpenPanel(); });
}

}  // namespace

void UIPlayerProfile::DisplayPlayerName(const std::string& nameText) {
  namePlayer->text = nameText;
  namePlayerMainScene->text = Utf8Prefix(nameText, kNameOnMainScreen);
}

void UIPlayerProfile::DisplayProfileImage(const std::string& url) {
  profileImage->Show(url);
  profileImageMainScene->Show(url);
}

void UIPlayerProfile::OpenPanel() {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save) return;
  inputQuote->SetValue(save->PlayerQuote);
  oldQuote_ = inputQuote->Value();
  lvPlayer->text = std::to_string(CurrencyStorages::Instance->Level());
  wavePlayer->text = std::to_string(save->Wave);
  DisplayProfileImage(OwnPlayer::PictureUrl());
  UIPanelBase::OpenPanel();
}

void UIPlayerProfile::ClosePanel() {
  if (FB_SaveData* save = SaveDataController::TemporarySave(); save && inputQuote->Value() != oldQuote_) {
    save->PlayerQuote = oldQuote_ = inputQuote->Value();
    IfPresent(&SaveDataManager::SaveSoon);
  }
  UIPanelBase::ClosePanel();
}

void AddProfile(const MainScene& scene) {
  auto [panel, window] = Theme::AddWindow<UIPlayerProfile>(scene.panels, "Profile", {1040, 560});
  panel.profileImage = &AddPortrait(window, {56, 66, 280, 280}, Portrait::Frame::Gold);
  panel.namePlayer = &AddText(window, "", {372, 84, 600, 80}, Theme::kHeading.Sized(52));
  panel.lvPlayer = &Theme::AddFact(window, "Level", "icons/star", {372, 208, 290, 104});
  panel.wavePlayer = &Theme::AddFact(window, "Wave", "icons/swords", {682, 208, 290, 104});
  panel.lvPlayer->style.size = panel.wavePlayer->style.size = 42;
  AddText(window, "Your motto", {72, 366, 400, 40}, Theme::kCaption.Sized(26));
  panel.inputQuote = &Theme::AddTextInput(window, "Quote", "Tap here and write something", {68, 412, 904, 76});
  AddCorner(*scene.hudParts.prepare, panel);
}
