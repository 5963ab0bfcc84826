#include "community/guild/screens/GuildCreate.h"

#include "app/panels/UINotificationManager.h"
#include "community/RankRows.h"
#include "community/guild/Guild.h"
#include "community/guild/Guilds.h"
#include "community/guild/screens/GuildHub.h"
#include "community/guild/screens/GuildLogo.h"
#include "definitions/community/GuildLogoData.h"
#include "engine/tween/Tween.h"
#include "player/saving/SaveDataController.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr float kCard = 108;

struct Shelf {
  const char* title;
  GuildCreate::Kind kind;
  std::vector<GuildLogoData> GuildLogoParts::* parts;
  // The parts are drawn in their places on the whole banner; this brings one kind to the middle of a card.
  float zoom;
  float drop;
};

constexpr Shelf kShelves[] = {
    {"Topper", &FB_GuildLogo::TopperId, &GuildLogoParts::topperData, 146, 50},
    {"Flag", &FB_GuildLogo::FlagTypeId, &GuildLogoParts::flagTypeData, 122, -14},
    {"Sign", &FB_GuildLogo::IconId, &GuildLogoParts::iconData, 270, -12},
    {"Colour", &FB_GuildLogo::FlagColorId, &GuildLogoParts::flagColorData, 122, -14},
};

ButtonDynamic& AddLogoCard(Object& row, const Shelf& shelf, const GuildLogoData& part) {
  ButtonDynamic& button = Theme::AddPictureButton(row, part.guildLogoId, {}, {0, 0, kCard, kCard});
  RankRows::AddRow(button.object(), "Card", {kCard, kCard}, RankRows::Look::Plain);
  button.edge = &RankRows::AddRow(button.object(), "Chosen", {kCard, kCard}, RankRows::Look::First);
  const Sprite picture = part.logoSprite ? part.logoSprite : Sprite("logos/flag04");
  Theme::AddIcon(button.object(), picture, {kCard / 2, kCard / 2 + shelf.drop}, shelf.zoom).color = part.logoColor;
  return button;
}

}  // namespace

std::string_view GuildCreate::Hindrance() {
  if (Guild::Instance->isTest) return "";
  if (!CurrencyStorages::Instance->CheckEnoughCurrency(CostType::Coin, Guilds::CoinCreateCondition)) return "Coin not enough";
  const FB_SaveData* save = SaveDataController::TemporarySave();
  return save && save->Wave >= Guilds::WaveCreateCondition ? "" : "Wave not enough";
}

void GuildCreate::OpenCreatePanel() {
  if (const std::string_view hindrance = Hindrance(); !hindrance.empty()) {
    Refuse(hindrance);
    return;
  }
  if (cards_.empty()) CreateGuildLogoCard();
  for (const Shelf& shelf : kShelves) {
    const std::vector<GuildLogoData>& parts = GuildLogo::Parts().*shelf.parts;
    if (!parts.empty()) SelectGuildLogo(shelf.kind, parts.front().guildLogoId);
  }
  nameField->SetValue("");
  OpenPanel();
}

void GuildCreate::CreateGuildLogoCard() {
  float y = 0;
  for (const Shelf& shelf : kShelves) {
    AddText(*choices, shelf.title, {4, y, 400, 36}, Theme::kCaption.Sized(26));
    Layout& row = AddRow(*choices, shelf.title, {0, y + 36, 980, kCard}, 16);
    for (const GuildLogoData& part : GuildLogo::Parts().*shelf.parts) {
      ButtonDynamic& button = AddLogoCard(row, shelf, part);
      button.SetBTNAction([this, kind = shelf.kind, id = part.guildLogoId] {
        SelectGuildLogo(kind, id);
        Tween::StopAll(preview->object());
        Tween::PunchScale(*preview, {0.08f, 0.08f}, 0.3f).InRealTime();
      });
      cards_.push_back({shelf.kind, part.guildLogoId, &button});
    }
    y += kCard + 42;
  }
}

void GuildCreate::SelectGuildLogo(Kind kind, const std::string& id) {
  selected_.*kind = id;
  for (const GuildLogoCard& card : cards_) card.button->edge->SetVisible(selected_.*card.kind == card.id);
  preview->DisplayGuildLogo(selected_);
}

void GuildCreate::CreateNewGuild() { Guild::Instance->CreateNewGuild(nameField->Value(), selected_, GuildHub::Instance->AwaitRequest()); }

GuildCreate& AddGuildCreate(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<GuildCreate>(canvas, "Create a guild", {1480, 830});
  Image& stage = AddImage(window, "community/stage", {52, 60, 354, 602});
  panel.preview = &AddGuildLogo(stage, {177, 280}, 440);
  panel.choices = &AddGroup(window, "Logo parts", {444, 56, 980, 600}).object();
  panel.nameField = &Theme::AddTextInput(window, "Guild name", "The guild's name", {58, 694, 1020, 80});
  panel.nameField->characterLimit = Guilds::kLongestName;
  panel.createButton = &Theme::AddButton(window, "Create guild", Tone::Gold, {1110, 690, 310, 88});
  panel.createButton->SetBTNAction([create = &panel] { create->CreateNewGuild(); });
  return panel;
}
