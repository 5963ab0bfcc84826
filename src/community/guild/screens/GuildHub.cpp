#include "community/guild/screens/GuildHub.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/scenes/MainScene.h"
#include "app/sound/SoundControl.h"
#include "app/texts/ExtensionDescription.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/hud/Shortcuts.h"
#include "collections/details/ExhibitPage.h"
#include "collections/formations/UITeamFormat.h"
#include "community/guild/Guild.h"
#include "community/guild/GuildChampion.h"
#include "community/guild/GuildPower.h"
#include "community/guild/Guilds.h"
#include "community/guild/screens/ChampionCards.h"
#include "community/guild/screens/GuildCreate.h"
#include "community/guild/screens/GuildJoin.h"
#include "community/guild/screens/GuildLogo.h"
#include "town/buildings/BuildingScenes.h"

namespace {

// The guild's house in the town, whose door leads to the powers.
class GuildHall : public BuildingData {
  void ListWares(ExhibitPage& page) const override {
    for (const DataBuildingPermanentBuff* buff : GuildPower::Buffs())
      page.AddNote(buff->GetIconAbility(), buff->unitName, fmt::format("Each level: {:+}% {}", buff->addValue, buff->detail));
  }
  void OpenPanel() override { GuildHub::Instance->OpenGuild(GuildDetail::Power); }
};

ButtonDynamic& AddWayIn(Object& window, float x, const std::string& label, std::string promise, std::string condition) {
  Image& card = Theme::AddCard(window, label + " card", {x, 72, 470, 600});
  AddText(card, std::move(promise), {28, 268, -28, 80}, Theme::kBody.Aligned(Align::Center));
  Image& needs = Theme::AddWell(card, "Condition", {28, 364, 414, 100});
  AddText(needs, "You need", {22, 0, 140, 100}, Theme::kCaption.Sized(26));
  AddText(needs, std::move(condition), {160, 0, -22, 100}, Theme::kTitle.Sized(32).Aligned(Align::Right));
  return Theme::AddButton(card, label, Tone::Grey, {95, 488, 280, 88});
}

UIPanelBase& AddGuildBegin(Object& canvas, GuildHub& hub) {
  auto [panel, window] = Theme::AddWindow<UIPanelBase>(canvas, "Guilds", {1080, 730});
  const std::string coins = ExtensionDescription::GetUnitToken(CostType::Coin, Guilds::CoinCreateCondition);
  hub.joinButton =
      &AddWayIn(window, 56, "Join", "Share a guild's powers and borrow its champions.", fmt::format("{} Wave", Guilds::WaveJoinCondition));
  hub.joinButton->SetBTNAction(&hub, [&hub] { hub.guildJoin->OpenJoinPanelClick(); });
  hub.createButton = &AddWayIn(window, 554, "Create", "Raise a banner of your own and lead twenty castles.",
                               fmt::format("{}\n{} Wave", coins, Guilds::WaveCreateCondition));
  hub.createButton->SetBTNAction(&hub, [&hub] { hub.guildCreate->OpenCreatePanel(); });

  AddGuildLogo(window, {171, 226}, 190, {"top04", "flag03", "icon04", "col03"});
  AddGuildLogo(window, {411, 226}, 190, {"top03", "flag02", "icon07", "col04"});
  AddGuildLogo(window, {291, 214}, 240, {"top02", "flag01", "icon01", "col02"});
  AddGuildLogo(window, {789, 214}, 240, {"top01", "flag04", "icon02", "col07"});
  return panel;
}

}  // namespace

void GuildHub::OpenGuild(GuildDetail::Page page) {
  const Guild& guild = *Guild::Instance;
  isDisplayGuildDetail_ = guild.IsAwaited();
  if (isDisplayGuildDetail_) return OpenPanel();
  CloseIfOpen();
  if (guild.SelectedGuild()) return guildDetail->DisplayOwnGuild(page);
  Theme::SetTone(*joinButton, GuildJoin::Hindrance().empty() ? Tone::Green : Tone::Grey);
  Theme::SetTone(*createButton, GuildCreate::Hindrance().empty() ? Tone::Blue : Tone::Grey);
  guildBegin->OpenPanel();
}

std::function<void(bool)> GuildHub::AwaitRequest() {
  isDisplayGuildDetail_ = false;
  OpenPanel();
  return [this, self = Ref<GuildHub>(this)](bool hasSucceeded) {
    if (!self) return;
    const bool isWaiting = IsActivePanel();
    if (isWaiting) ClosePanel();
    if (!hasSucceeded) return;
    for (UIPanelBase* window : std::initializer_list<UIPanelBase*>{guildDetail, guildCreate, guildJoin, guildBegin}) {
      window->CloseIfOpen();
    }
    SoundControl::PlayUI(&UISound::accept);
    if (isWaiting) OpenGuild();
  };
}

void GuildHub::OnGuildChanged() {
  if (isDisplayGuildDetail_ && IsActivePanel() && !Guild::Instance->IsAwaited()) OpenGuild();
}

void AddGuild(const MainScene& scene) {
  if (!Guild::IsLive()) return;
  auto& guild = scene.services.AddChild<Guild>("Guild");
  guild.Changed.Add(&guild.object().Add<GuildPower>(), &GuildPower::EquipGuildPower);
  guild.Changed.Add(&guild.object().Add<GuildChampion>(), &GuildChampion::LoadChampion);
  // After the champions, whom it puts up.
  guild.Changed.Add([] { IfPresent(&UITeamFormat::Settle); });

  GuildHub& hub = AddGroup(scene.panels, "Guild hub").object().Add<GuildHub>();
  hub.guildBegin = &AddGuildBegin(scene.panels, hub);
  hub.guildJoin = &AddGuildJoin(scene.panels);
  hub.guildCreate = &AddGuildCreate(scene.panels);
  hub.guildDetail = &AddGuildDetail(scene.panels, guild);
  hub.championPick = &AddChampionPick(scene.panels);
  hub.object().SetAsLastSibling();

  ButtonDynamic& waiting = Theme::AddPictureButton(hub.object(), "Waiting for the guild", {}, Box::Fill());
  waiting.myBTN->dips = false;
  waiting.SetBTNAction([&hub] { hub.ClosePanel(); });
  Theme::AddSpinner(waiting.object(), {960, 540});
  waiting.Visible(false);
  hub.myPanel = &waiting.object();
  hub.isCheckSession = false;
  guild.Changed.Add(&hub, &GuildHub::OnGuildChanged);

  AddBuilding<GuildHall>(scene, "guild");
  ButtonDynamic& tile = AddShortcut(scene, Shortcut::Guild);
  scene.Get<Shortcuts>().opensAtWave[Shortcut::Guild] = Guilds::WaveJoinCondition;
  tile.SetBTNAction(&hub, [&hub] { hub.OpenGuild(); });
  UINotificationPoint& badge = AddShortcutBadge(tile);
  for (Event<>* event : {&guild.Changed, &guild.RankingChanged})
    event->Add(&badge, [&badge, &guild] { badge.SetPoint(guild.Claim().IsOpen() ? 1 : 0); });
}
