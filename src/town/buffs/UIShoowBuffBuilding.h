#pragma once

#include <string>
#include <vector>

#include "app/panels/UIPanelBase.h"

class ScrollList;
struct DataTypeBuff;

// For testers: every lasting buff that is in force, with its bare numbers.
class UIShoowBuffBuilding : public UIPanelBase {
 public:
  Ref<ScrollList> lines;

  void OpenPanel() override;
  // Sorted.
  static std::vector<std::string> WriteBuffBuildingShow(const std::vector<DataTypeBuff>& buffs);
};

// With a button that opens it, on the panel of the player's buffs.
void AddBuffOverview(Object& canvas, Object& buffPanel);
