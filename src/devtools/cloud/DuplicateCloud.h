#pragma once

#include <map>
#include <optional>

#include "devtools/cloud/SignInTrials.h"
#include "player/account/VersionControl.h"
#include "player/document/FB_SaveData.h"

namespace DevTools {

// Copies the save of the player at some rank over the developer's own internal-test document, so that it can be played. OneClickOverride
// does it all; the other actions are its steps.
class DuplicateCloud : public Component {
 public:
  static constexpr char PATH_INTERNAL[] = "users", PATH_BETA[] = "user_beta_test", PATH_PRODUCTION[] = "user_production";

  Ref<AuthBasic> _authBasic;
  // Whose players are ranked, and by what.
  BuildFlavour _version = BuildFlavour::producion;
  std::string field = "Wave";
  int limitList = 3;
  int oneClickRank = 1;
  std::map<int, std::string> ranks;
  std::string targetDocumentID;
  std::string newDocumentID;

  static std::string PathDatabase(BuildFlavour version);

  Routine OneClickOverride();
  Routine FindDocument();
  Routine LoadDocTarget() { return LoadDocument(_version, targetDocumentID, FB_SaveDataTarget); }
  Routine LoadDocOverride() { return LoadDocument(BuildFlavour::internalTest, _authBasic->myUID, FB_SaveDataOverride); }
  // With the developer's session in the copy, this device may go on writing it.
  void ChangeSession();
  // Writes the target as `newDocumentID`. If that is the running player, the game starts over with it.
  Routine CreateDocument();
  void LoadMainScene() const;

  FIELDS(_version, field, limitList, oneClickRank, ranks, targetDocumentID, newDocumentID);
  ACTIONS(OneClickOverride, FindDocument, LoadDocTarget, LoadDocOverride, ChangeSession, CreateDocument, LoadMainScene);

 private:
  // Leaves `save` empty unless the document can be read.
  static Routine LoadDocument(BuildFlavour version, std::string id, std::optional<FB_SaveData>& save);

  std::optional<FB_SaveData> FB_SaveDataTarget;
  std::optional<FB_SaveData> FB_SaveDataOverride;
};

}  // namespace DevTools
