#pragma once

#include "app/panels/UIPanelBase.h"
#include "engine/math/Rect.h"

class ButtonDynamic;
class DataUnitTier;
class Text;
class TierUnitCollector;

// The family tree of the unit that a row has selected: its first form on the left, and a line of promotions for each class. Choosing a
// form previews it on the unit's page, where it is bought; taking all promotions back is paid for here.
class PromoteUnitPanel : public UIPanelBase {
 public:
  static inline Ref<PromoteUnitPanel> Instance;

  Ref<Object> tree;
  Ref<ButtonDynamic> rePromote;

  void OnCreate() override { Instance = this; }

  // Opens the window.
  void CreateIconButton(TierUnitCollector& row);
  void AskResetPromote();

 private:
  void InsertUnitToPanel(const DataUnitTier& selected);
  void AddForm(const DataUnitTier& form, Rect place);
  void Choose(const DataUnitTier& form, ButtonDynamic& button);
  void ResetPromote();

  Ref<TierUnitCollector> row_;
  // The locked form that was tapped last. It wears the frame of a chosen one, to show which the notice means.
  Ref<ButtonDynamic> refused_;
};

PromoteUnitPanel& AddPromoteUnitPanel(Object& canvas);
