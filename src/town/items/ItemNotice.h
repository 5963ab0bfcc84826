#pragma once

#include <string_view>

#include "app/panels/UINotificationManager.h"

// Tells on a ribbon how something that was done with an item has ended.
inline void ShowItemNotice(std::string_view message, RibbonTone tone = RibbonTone::Refusal) {
  if (UINotificationManager::Instance) UINotificationManager::Instance->OpenNotification(NotificationPanel::Ribbon, message, tone);
}
