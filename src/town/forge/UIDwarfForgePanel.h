#pragma once

#include <vector>

#include "app/Theme.h"
#include "town/forge/DataCraftList.h"

class ItemButton;
class ItemPage;

// The forge's window: its recipes on the left, those that can be paid ticked, and on the right what the chosen one takes.
class UIDwarfForgePanel : public UIPanelBase {
 public:
  struct Card {
    DataCraft dataCraft;
    Ref<ItemButton> craftBTN;
    Ref<Image> tick;
  };
  struct Requirement {
    Ref<Image> row, icon, mark;
    Ref<Text> text;

    void Show(Sprite picture, std::string words, bool isMet) const;
  };

  std::vector<Card> cards;
  Ref<ItemPage> page;
  Requirement material, currency;
  Ref<ButtonDynamic> unEquip;

  // At the best recipe that can be paid.
  void OpenPanel() override;
  void OpenCraftPanel(const DataCraft& dataCraft);
  void Craft();

  void OnStart() override;

 private:
  void Refresh();

  DataCraft chosen_;
};

UIDwarfForgePanel& AddForgePanel(Object& canvas);
