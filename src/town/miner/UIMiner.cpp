#include "town/miner/UIMiner.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/sound/SoundControl.h"
#include "app/texts/ExtensionDescription.h"
#include "collections/details/UIOfferButton.h"
#include "definitions/buildings/DataMinerUnit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/tween/Tween.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/miner/MinerControl.h"

namespace {

// Its `edge` is the glow of the chosen one.
ButtonDynamic& AddWorkerTile(Object& parent, std::string name, Sprite picture) {
  ButtonDynamic& button = Theme::AddTile(parent, std::move(name), picture, Tone::Cream, {0, 0, 124, 124});
  button.edge = &Theme::AddIcon(button.object(), "frames/chosen", {62, 62}, 200);
  button.edge->object().SetAsFirstSibling();
  return button;
}

void AddCrew(UIMiner& panel, Object& window) {
  AddFigure(window, Figure("town-figures/mine"), {56, 56, 250, 180});
  AddText(window, "Your workers dig between battles and while you are away, until the mine is full. Every level fills it faster.",
          {330, 66, 470, 170}, Theme::kBody.Sized(28));
  Layout& crew = AddGrid(Theme::AddWell(window, "Crew", {44, 256, 756, 318}), "Workers", {24, 24, 720, 280}, {22, 22});
  for (int index = 0; index < MinerControl::limitMiner; ++index) {
    ButtonDynamic& button = AddWorkerTile(crew, fmt::format("Worker {}", index + 1), {});
    button.SetBTNAction([&panel, index] { panel.SelectWorker(index); });
    panel.minerButtonList.emplace_back(&button);
  }
  const Theme::Bar bar = Theme::AddBar(window, "Level", BarTone::Gold, {52, 596, 430, 38});
  panel.levelFill = &bar.fill;
  panel.levelText = &bar.text;
  panel.ticketMinerText = &Theme::AddPill(window, "Tickets", "items/iTicketMiner", {530, 590, 270, 50});
  panel.buyButton = &AddOfferButton(AddRow(window, "Purchase", {44, 664, 756, 96}), 756);
}

void AddTypePage(UIMiner& panel, Object& window) {
  Image& page = Theme::AddCard(window, "Types", {826, 60, 610, 584});
  Layout& types = AddRow(page, "Choice", {0, 20, 610, 124}, 30, 0.5f);
  for (const DataMinerUnit* type : MinerControl::WorkerTypes()) {
    ButtonDynamic& button = AddWorkerTile(types, type->unitName, type->spriteImage);
    const bool findsCrystals = type->additionalCurrency == AdditionalCurrency::Crystal;
    Theme::AddIcon(button.object(), findsCrystals ? "icons/gem" : "icons/coin", {110, 106}, 52);
    button.SetBTNAction([&panel, type] { panel.DisplayWorkerTypeDetail(*type); });
    panel.typeButtons.emplace_back(&button);
  }
  panel.worker = &AddWidget<SkeletonGraphic>(page, "Worker", {4, 176, 240, 210});
  panel.typeText = &AddText(page, "", {310, 200, -24, 170}, Theme::kHeading.Sized(52).Wrapped().With(&TextStyle::lineSpacing, 1.1f));
  panel.detailText =
      &AddText(Theme::AddWell(page, "Yield", {16, 404, -16, 164}), "", {18, 8, -12, -8}, Theme::kBody.Colored(Theme::kTitle.color));
  panel.confirmButton = &AddOfferButton(AddRow(window, "Confirm", {826, 664, 610, 96}), 610);
}

}  // namespace

void UIMiner::OnStart() {
  const auto follow = [this] {
    if (IsActivePanel()) UpdateInfo();
  };
  MinerControl::Instance->Changed.Add(this, follow);
  CurrencyStorages::Instance->Changed.Add(this, follow);
}

void UIMiner::OpenPanel() {
  if (!IsActivePanel()) UIPanelBase::OpenPanel();
  SelectWorker(0);
}

void UIMiner::SelectWorker(int index) {
  selectedMinerIndex_ = index;
  DisplayWorkerTypeDetail(MinerControl::Instance->TypeOf(index));
}

void UIMiner::DisplayWorkerTypeDetail(const DataMinerUnit& type) {
  selectedWorkerType_ = &type;
  if (worker->SetFigure(type.figure)) worker->Loop("dig");
  UpdateInfo();
}

void UIMiner::UpdateInfo() {
  if (!selectedWorkerType_) return;
  const MinerControl& mine = *MinerControl::Instance;
  for (int index = 0; ButtonDynamic* button : minerButtonList) {
    const bool isHired = index < mine.WorkerCount();
    button->Interactable(isHired);
    button->icon->sprite = isHired ? mine.TypeOf(index).spriteImage : "icons/lock";
    button->icon->object().localScale = Vec2{1, 1} * (isHired ? 1 : 0.5f);
    button->edge->SetVisible(isHired && index == selectedMinerIndex_);
    ++index;
  }
  levelFill->fill = static_cast<float>(mine.Level()) / MineYield::maxMinerLevel;
  levelText->text = fmt::format("{} / {}", mine.Level(), MineYield::maxMinerLevel);
  ticketMinerText->text = fmt::format("{} Miner Ticket", CurrencyStorages::Instance->MinerTicket());
  collectButton->Visible(!mine.Store().IsEmpty());

  const std::string level = fmt::format("Lv {}", mine.Level());
  if (mine.IsMaxLevel()) {
    buyButton->Refuse(level + " [Max]", " -- ");
  } else {
    const int price = mine.CostUpgrade().cost;
    const Tone tone = CurrencyStorages::Instance->CheckEnoughCurrency(CostType::MinerTicket, 1) ? Tone::Gold : Tone::Grey;
    buyButton->Sell(level, tone, {CostType::Coin, price, ExtensionNumberFormat::FormatValue(price) + " Coin, 1 Miner Ticket"},
                    [this] { Buy(); });
    // The number is no part of what a tap asks for: levels are bought as fast as one can tap.
    buyButton->object().name = "Level-up";
  }
  UpdateTypeDetail();
}

void UIMiner::UpdateTypeDetail() {
  MinerControl& mine = *MinerControl::Instance;
  for (size_t type = 0; type < typeButtons.size(); ++type)
    typeButtons[type]->edge->SetVisible(MinerControl::WorkerTypes()[type] == selectedWorkerType_);
  const std::string detail = WorkerTypeDetail(*selectedWorkerType_, mine.Yield());
  typeText->text = selectedWorkerType_->unitName;
  detailText->text = detail.substr(std::min(typeText->text.size() + 1, detail.size()));

  const int number = selectedMinerIndex_ + 1;
  if (selectedMinerIndex_ >= mine.WorkerCount()) {
    confirmButton->Refuse("Change", "The first level brings a worker");
  } else if (&mine.TypeOf(selectedMinerIndex_) == selectedWorkerType_) {
    confirmButton->Refuse("Change", fmt::format("Worker {} does this already", number));
  } else {
    confirmButton->Offer("Change", Tone::Green, fmt::format("Worker {}, for free", number),
                         [this, &mine] { mine.WorkerTypeSet(selectedMinerIndex_, *selectedWorkerType_); });
  }
}

std::string UIMiner::WorkerTypeDetail(const DataMinerUnit& type, const MineYield& yield) {
  using ExtensionDescription::FixTextZeroValue;
  const auto perHour = [](float perRound) {
    return FixTextZeroValue(FormulaCurrency::GetMinerPerHour(MineYield::timePerRound, perRound), "0");
  };
  std::string text = type.unitName;
  if (type.minPercentCoinPerRound != 0) {
    const int coins = yield.CoinPerRound(type);
    text += fmt::format("\n- Get {}% coin of current wave\n{} Coin/Round  [ {} Coin/Hr. ]", FixTextZeroValue(yield.CoinPercent(type), "0"),
                        coins, perHour(static_cast<float>(coins)));
  }
  if (const float chance = yield.CrystalChance(type); chance > 0) {
    text += fmt::format("\n- {}%  chance to get {} crystal per round\n[ {} Crystal/Hr.]", FixTextZeroValue(chance, "0"),
                        type.amountPerRound, perHour(chance * static_cast<float>(type.amountPerRound) / 100));
  }
  return text;
}

void UIMiner::Buy() {
  MinerControl& mine = *MinerControl::Instance;
  const int before = mine.WorkerCount();
  if (!mine.Buy()) return;
  SoundControl::PlayUI(&UISound::enhanceSuccess);
  if (mine.WorkerCount() == before) return;
  SelectWorker(before);
  Tween::PunchScale(minerButtonList[before]->object(), {0.25f, 0.25f}, 0.4f, 6).InRealTime();
}

UIMiner& AddMinerPanel(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<UIMiner>(canvas, "Miner", {1480, 800});
  panel.showsPurse = true;
  panel.isResumeAble = true;
  AddCrew(panel, window);
  AddTypePage(panel, window);
  panel.collectButton = &Theme::AddButton(window, "Collect", Tone::Green, {60, -40, 230, 62}, "icons/coin");
  return panel;
}
