#include "pvp/battle/PVPUnitsSkillController.h"

#include "battle/phases/GameState.h"
#include "skills/casting/AutoActiveSkillController.h"
#include "skills/casting/ISkillControl.h"

void PVPUnitsSkillController::OnStart() {
  GameState::Instance->PlayingPhase.Add(this, [this] {
    for (const UnitTag side : kBothSides) StartRoutine(CastFor(side));
  });
}

void PVPUnitsSkillController::RegisterUnit(UnitTag side, ISkillControl& hero) {
  if (std::ranges::count(units_[side], &hero, &Ref<ISkillControl>::Get) == 0) units_[side].emplace_back(&hero);
}

Routine PVPUnitsSkillController::CastFor(UnitTag side) {
  constexpr float kFirstWait = 0.5f, kBetweenHeroes = 0.2f;
  co_await Seconds(kFirstWait);
  while (GameState::IsPlaying()) {
    co_await EndOfFrame();
    if (!AutoActiveSkillController::Instance->IsAutoSkill(side)) continue;
    for (size_t i = units_[side].size(); i-- > 0;) {
      units_[side][i]->OnMouseDown();
      co_await Seconds(kBetweenHeroes);
    }
  }
}
