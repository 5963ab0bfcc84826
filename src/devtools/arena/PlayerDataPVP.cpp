#include "devtools/arena/PlayerDataPVP.h"

#include <algorithm>
#include <array>

#include "app/helpers/JMath.h"
#include "battle/castle/CastleUnit.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

void UnitButtons::RefreshAllValue() {
  constexpr std::array kElements{Elements::Fire, Elements::Water, Elements::Poison};
  cost = Random::Rules().Range(10, 20);
  elements = kElements[Random::Rules().Range(0, static_cast<int>(kElements.size()))];
  txtCost->text = fmt::format("{}", cost);
  txtElement->text = EnumName(elements);
}

void DuelBar::Show(int value, int most) const {
  fill->fill = most > 0 ? Clamp01(static_cast<float>(value) / static_cast<float>(most)) : 0;
  text->text = fmt::format("{}/{}", value, most);
}

void PlayerDataPVP::OnUpdate() {
  constexpr int kFramesPerLook = 5;
  if (Time::Frame() % kFramesPerLook == 0) SetMana(std::min(currentMana, maxMana));
}

void PlayerDataPVP::SetUpPlayer() {
  maxHp = JMath::JRoundIntUp(castleUnit->MaxHP());
  SetHP(castleUnit->currentHealth);
  SetMana(manaOnstart);
}

void PlayerDataPVP::SetHP(int hp) {
  currentHp = hp;
  hpBar.Show(currentHp, maxHp);
}

void PlayerDataPVP::SetMana(int mana) {
  currentMana = mana;
  manaBar.Show(currentMana, maxMana);
}

void PlayerDataPVP::ReturnMana(int increaseMana) {
  Log::Info("{} gains {} mana", object().name, increaseMana);
  SetMana(currentMana + increaseMana);
}
