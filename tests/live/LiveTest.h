#pragma once

#include "cloud/device/DeviceCloud.h"
#include "engine/data/Json.h"
#include "live/QuestControl.h"
#include "live/mail/MailStore.h"
#include "live/quests/QuestBook.h"
#include "town/items/ItemTest.h"

using namespace std::chrono_literals;

// The game with its lists and mail loaded, and a hand on the cloud and its clock.
class LiveTest : public ItemTest {
 protected:
  LiveTest() { Settle(); }

  static void Settle() { RunSeconds(1.5f); }
  static FB_SaveData& Document() { return *SaveDataController::TemporarySave(); }
  static QuestControl& Quests() { return *QuestControl::Instance; }
  static QuestBook& Book(QuestCategory category) { return *Quests().books[static_cast<size_t>(category)]; }
  static MailStore& Mail() { return *MailStore::Instance; }
  static cloud::Faults& Faults() { return cloud::Device().client.faults; }

  static void Publish(const cloud::DocumentRef& document, const auto& record) {
    cloud::Device().client.GrantOperator();
    cloud::Get().documents.Commit({cloud::Write::Set(document, ToJson(record))}, {});
    Settle();
  }

  // The clock goes on from where it was.
  void Kill() {
    const DateTime now = DateTime::UtcNow();
    RestartEngine();
    DateTime::ShiftVirtualClock(now - DateTime::UtcNow());
    StartGame();
    Settle();
  }
};
