#include "town/items/ItemNotice.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"

void ShowItemNotice(std::string_view message, RibbonTone tone) {
  if (UINotificationManager::Instance) UINotificationManager::Instance->OpenNotification(NotificationPanel::Ribbon, message, tone);
}

bool RefuseItem(std::string_view reason) {
  ShowItemNotice(reason, RibbonTone::Refusal);
  return false;
}

void PlayItemSound(std::string_view name) { IfPresent(&SoundControl::PlayUISound, Sound(name)); }
