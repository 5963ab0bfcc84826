#pragma once

#include <string>
#include <vector>

#include "app/panels/UIPanelBase.h"

class ButtonDynamic;
class DataMinerUnit;
class Image;
class SkeletonGraphic;
class Text;
class UIOfferButton;
struct MineYield;

// The mine's window: its workers and the next level on the left, and on the right what each type of worker earns.
class UIMiner : public UIPanelBase {
 public:
  // One for every worker that there can be, and one for each type.
  std::vector<Ref<ButtonDynamic>> minerButtonList, typeButtons;
  Ref<Text> levelText, ticketMinerText, typeText, detailText;
  Ref<Image> levelFill;
  Ref<SkeletonGraphic> worker;
  Ref<UIOfferButton> buyButton, confirmButton;
  Ref<ButtonDynamic> collectButton;

  void OnStart() override;
  void OpenPanel() override;

  void SelectWorker(int index);
  void DisplayWorkerTypeDetail(const DataMinerUnit& type);

  static std::string WorkerTypeDetail(const DataMinerUnit& type, const MineYield& yield);

 private:
  void UpdateInfo();
  void UpdateTypeDetail();
  void Buy();

  int selectedMinerIndex_ = 0;
  const DataMinerUnit* selectedWorkerType_ = nullptr;
};

UIMiner& AddMinerPanel(Object& canvas);
