#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "player/document/FB_SaveData.h"

// Writes the running player's document into a save file of its own.
class J_TestFBToES : public Component {
 public:
  void SaveToES() const;

  ACTIONS(SaveToES);
};

// Takes two values to a save file and back.
class SaveFile_Test : public Component {
 public:
  int saveNumber = 0;
  std::string saveString;

  void Save() const;
  void Load();

  FIELDS(saveNumber, saveString);
  ACTIONS(Save, Load);
};

// Places to keep something in the inspector.
namespace DevTools {

struct ReadDataCloud : Component {
  FB_SaveData tmpSave;
  FIELDS(tmpSave);
};

struct CustomLogin : Component {
  std::string uid;
  bool isCustomLogin = false;
  FIELDS(uid, isCustomLogin);
};

}  // namespace DevTools
