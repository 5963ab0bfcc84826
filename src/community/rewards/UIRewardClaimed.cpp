#include "community/rewards/UIRewardClaimed.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "definitions/community/PresetRewardLeaderboard.h"
#include "engine/tween/Tween.h"
#include "town/items/ExtensionItem.h"
#include "town/items/UIItemSlot.h"

void UIRewardClaimed::OpenReward(std::span<const ItemPack> items, int rank) {
  rankText->text = fmt::format("#{} at Last week", rank);
  itemSlots->DestroyChildren();
  for (const ItemPack& item : items) AddItemSlot(*itemSlots, {0, 0, 140, 140}).Init(item);
  OpenPanel();
  stamp->localScale = {2, 2};
  Tween::Scale(*stamp, {1, 1}, 0.7f).SetEase(Ease::OutElastic).InRealTime();
  IfPresent(&SoundControl::PlayJingle, Sound("unlock"));
}

void AddRewardClaimed(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<UIRewardClaimed>(canvas, "Weekly reward", {820, 600}, false);
  panel.isCheckSession = false;
  Theme::AddIcon(window, "icons/cup", {410, 128}, 150);
  panel.rankText = &AddText(window, "", {60, 200, 700, 60}, Theme::kTitle.Sized(44));
  panel.itemSlots = &AddRow(window, "Rewards", {60, 280, 700, 150}, 28, 0.5f).object();
  Theme::AddButton(window, "OK", Tone::Green, {290, 460, 240, 88}).SetBTNAction([claimed = &panel] { claimed->ClosePanel(); });

  Image& stamp = Theme::AddSlab(window, "Stamp", Tone::Teal, {560, 92, 200, 68});
  AddText(stamp, "Claimed", {0, 0, 200, 60}, Theme::kLabel.Sized(34));
  stamp.object().localRotation = -12;
  panel.stamp = &stamp.object();
}

std::vector<ItemPack> PacksOf(const DataRewardLeaderboardWeekly& row) {
  std::vector<ItemPack> packs;
  for (const FB_Item& item : row.rewards) packs.push_back(ExtensionItem::ItemFBITotemPack(item));
  return packs;
}
