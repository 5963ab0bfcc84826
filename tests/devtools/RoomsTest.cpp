/*
 * Tests the online rooms with a staged server in place of a real one. What the game sends as a
 * call is recorded in the server's list, and what the server or the guest would send is fed in
 * through the handler the network has registered. The tests spawn units or shoot bullets on the
 * engine's root, let frames run and then look at the recorded calls or at the objects.
 */
#include "devtools/rooms/BulletBaseOnline.h"
#include "devtools/rooms/ConvertDamageData.h"
#include "devtools/rooms/HealthBarUnitOnline.h"
#include "devtools/rooms/OnlineTemplates.h"
#include "devtools/rooms/PhaseController.h"
#include "devtools/rooms/RoomController.h"
#include "devtools/rooms/UnitBaseOnline.h"
#include "engine/ui/Text.h"
#include "support/EngineTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Kind = cloud::RoomEvent::Kind;

// A room in which this game is the master, and the test plays the server and the guest.
struct StagedRoom : cloud::Rooms {
  // Member 1, ida, is this game, and member 2, bo, is the guest.
  std::optional<cloud::Room> room = cloud::Room{"Room", 1, {{1, {"ida", {}}}, {2, {"bo", {}}}}};
  std::vector<cloud::RoomEvent> calls;
  // Set when the network registers its handler. Tests call it to play an incoming event.
  std::function<void(const cloud::RoomEvent&)> hear;
  // Own views are numbered from 1001, well away from the 2001 that a test uses for the guest.
  int lastView = 1000;

  State CurrentState() const override { return State::InRoom; }
  const std::optional<cloud::Room>& CurrentRoom() const override { return room; }
  void Connect(cloud::OnResult<std::vector<std::string>>) override {}
  void Create(std::string, cloud::OnDone) override {}
  void JoinRandom(cloud::OnDone) override {}
  void Disconnect() override {}
  // Written into the room at once, as if the server had already answered.
  void SetProfile(cloud::RoomProfile profile) override { room->members[0].profile = profile; }
  int NewView() override { return ++lastView; }
  void Send(cloud::RoomEvent event) override {
    // Other kinds are dropped, so the tests can count calls without the spawns among them.
    if (event.kind == Kind::Call) calls.push_back(event);
  }
  void OnEvent(std::function<void(const cloud::RoomEvent&)> handler) override { hear = handler; }
};

class RoomsTest : public EngineTest {
 protected:
  // Templates and stage must be there before the first Spawn, which looks up a path and places the
  // unit.
  RoomsTest() {
    OnlineTemplates::AddTo(network);
    network.stage = &Root();
    network.SetNickname("ida");
  }

  UnitBaseOnline& Spawn(const char* type, UnitTag side, Vec2 place) {
    return *network.Instantiate(OnlineTemplates::UnitPath(type, side), place)->Get<UnitBaseOnline>();
  }

  // Fires one shot by hand, without waiting for the unit's own attack. The target is searched
  // first, and the bullet gets owner and target before it is initialised. Without an enemy the
  // target stays empty. A type that is no RangeUnitOnline makes the cast throw.
  Ref<BulletBaseOnline> Shoot(const char* type, Vec2 from) {
    auto& unit = dynamic_cast<RangeUnitOnline&>(Spawn(type, UnitTag::Player, from));
    ModuleEnemyDetectOnline(unit).DetectEnemy();
    unit.AttackMethod();
    unit.bullet->owner = &unit;
    unit.bullet->target = unit.targetToAttack;
    unit.bullet->InitializeBullet();
    return unit.bullet;
  }

  StagedRoom server;
  // Declared after the server, since it is built with a reference to it.
  RoomNetwork& network = Root().AddChild<RoomNetwork>("Network", server);
};

TEST_F(RoomsTest, TheMasterSetsUpOnceAndOnlyWhenTheGuestHasLoadedToo) {
  AddPhaseController(Root(), {}, {});
  RunFrames(5);
  EXPECT_THAT(server.calls, IsEmpty());
  // Until the guest reports this, the master must not call anything. Five frames then still give
  // only two calls, so the setup is not repeated.
  server.room->members[1].profile.properties["statusPlayer"] = "isLoad";
  RunFrames(5);
  ASSERT_EQ(server.calls.size(), 2u);
  EXPECT_THAT(server.calls[1].arguments, ElementsAre("bo"));
}

TEST_F(RoomsTest, OnlyOwnOrdersForKnownUnitsAreCarriedOut) {
  AddPhaseController(Root(), {-3, 0}, {3, 0});
  RunFrames(1);
  server.hear({Kind::Call, "RPC_InitializeUI", 1, {}, {"ida"}, 1});
  // With a template under this path, the order for "../Dragon" can fail only because of its name.
  network.templates["UnitOnline/../Dragon_Online_Player"] = network.templates["UnitOnline/Mage_Online_Player"];
  // Refused in turn: a name with a path in it, an order in bo's name from ida, one in ida's name
  // from bo, and one without a unit. Only the last is carried out.
  const std::pair<std::vector<std::string>, int> orders[] = {
      {{"ida", "../Dragon"}, 1}, {{"bo", "Mage"}, 1}, {{"ida", "Mage"}, 2}, {{"ida"}, 1}, {{"ida", "Knight"}, 1}};
  for (const auto& [arguments, sender] : orders) server.hear({Kind::Call, "RPC_SendSpawnUnit", 1, {}, arguments, sender});
  // A path without a template must add nothing either.
  server.hear({Kind::Instantiate, "UnitOnline/Nothing", 2001, {}, {}, 2});
  RunFrames(1);

  const std::vector<UnitBaseOnline*> units = Scenes::FindAll<UnitBaseOnline>();
  ASSERT_EQ(units.size(), 1u);
  EXPECT_EQ(units[0]->unitName, "Knight");
  EXPECT_EQ(units[0]->unitState, "spawned");
  EXPECT_EQ(units[0]->object().Position().x, -3);
}

TEST_F(RoomsTest, AnArrowFliesAnArcToTheNearestEnemyAndTellsOfItsHit) {
  Spawn("Knight", UnitTag::Enemy, {9, 0});
  const int nearest = Spawn("Knight", UnitTag::Enemy, {6, 0}).networkViewOb->viewID;
  const Ref<BulletBaseOnline> arrow = Shoot("Archer", {});
  ASSERT_TRUE(RunUntil([&] { return arrow->object().Position().x >= 3; }));
  // The target stands at 6, so at 3 the arrow is halfway and at the top of its arc.
  EXPECT_NEAR(arrow->object().Position().y, arrow->bulletArcHeight, 0.01);
  ASSERT_TRUE(RunUntil([&] { return arrow->isGround; }));
  ASSERT_EQ(server.calls.size(), 1u);
  EXPECT_THAT(server.calls[0].arguments, ElementsAre(std::to_string(nearest), "ida", "80,Physical,Archer,Player"));
  // The arrow lies on the ground for a while after its hit and is gone within this time.
  RunSeconds(1.6f);
  EXPECT_FALSE(arrow);
}

TEST_F(RoomsTest, AnOrbStraightUpLandsAtOnceAndSparesItsOwnSide) {
  // The first enemy is right above the mage, so the orb has no way to go sideways. It hits that
  // one and the one beside it, which makes two calls. The third is too far off, and the mage
  // itself is spared though it stands close.
  for (const Vec2 place : {Vec2{0, 1}, Vec2{1, 1}, Vec2{4, 1}}) Spawn("Knight", UnitTag::Enemy, place);
  EXPECT_TRUE(Shoot("Mage", {})->isGround);
  EXPECT_EQ(server.calls.size(), 2u);
}

TEST_F(RoomsTest, ABulletWithoutATargetIsGoneAfterFiveSeconds) {
  const Ref<BulletBaseOnline> arrow = Shoot("Archer", {});
  // Just before and just after the five seconds, so both too early and too late would fail.
  RunSeconds(4.9f);
  EXPECT_TRUE(arrow);
  RunSeconds(0.2f);
  EXPECT_FALSE(arrow);
}

TEST_F(RoomsTest, AHealthBarShowsOnlyBetweenFullAndEmpty) {
  UnitBaseOnline& mage = Spawn("Mage", UnitTag::Player, {});
  for (const int health : {100, 99, 1, 0}) {
    mage.currentHealth = health;
    mage.UpdateUIHealthBar();
    // The remainder is 0 for 100 and for 0, the two values at which the bar is hidden.
    EXPECT_EQ(mage.healthBar->IsShown(), health % 100 != 0) << health;
  }
}

TEST_F(RoomsTest, NamesakesShareACard) {
  auto& cards = Root().Add<CreateRoomMemberCard>();
  cards.contentParent = &Root();
  // Stands in for a prefab. The card needs its text before it is handed over, as the name is
  // written there.
  cards.cardMemberPrefab = [](Object& parent) -> CardMember& {
    auto& card = parent.AddChild<CardMember>("Card");
    card.namePlayer = &card.object().Add<Text>();
    return card;
  };
  for (const char* name : {"ida", "ida", "bo"}) cards.CreatCard({0, {name, {}}});
  // One removal is enough for both idas.
  cards.RemoveCard({0, {"ida", {}}});
  ASSERT_EQ(cards.cardMembers.size(), 1u);
  EXPECT_EQ(cards.cardMembers[0]->namePlayer->text, "bo");
}

TEST_F(RoomsTest, TheDamageTextIsSplitAtCommasBarsAndBlanks) {
  // Separators that follow one another, or stand at the end, give no empty pieces. A name of two
  // words falls into two.
  EXPECT_THAT(ConvertDamageData::DecryptDamageBlockData("120,Fire,Old Mage,|Player,"), ElementsAre("120", "Fire", "Old", "Mage", "Player"));
}

}  // namespace
