#include "app/panels/UIBlackPlateController.h"

Object& UIBlackPlateController::OpenBlackPlate(Object& parent) {
  Object& plate = GetBlackPlate();
  plate.SetParent(parent, Keep::LocalPlace);
  plate.SetAsFirstSibling();
  plate.SetActive(true);
  return plate;
}

// A plate is free only when it is back here: one under a hidden panel is still that panel's.
Object& UIBlackPlateController::GetBlackPlate() {
  std::erase(poolBlackPlates_, nullptr);
  for (Object* plate : poolBlackPlates_ | std::views::reverse)
    if (plate->Parent() == &object()) return *plate;
  return *poolBlackPlates_.emplace_back(&Instantiate(blackPlatePrefab, object()));
}

void UIBlackPlateController::CloseBlackPlate(Object* blackPlate) {
  if (!blackPlate) return;
  blackPlate->SetActive(false);
  blackPlate->SetParent(object(), Keep::LocalPlace);
}

void UIBlackPlateController::ResetBlackPlate() {
  for (Object* plate : poolBlackPlates_ | std::views::reverse) CloseBlackPlate(plate);
}
