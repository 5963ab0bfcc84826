#pragma once

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

class Text;

// Watches the connection between battles. While it is gone, and until the game has been rebuilt from its document, a popup covers the
// screen; when it stays away, the game counts down and quits. Nothing is lost by that: see SaveDataManager. A battle needs no connection.
class UICheckInternetConnect : public Component {
 public:
  Ref<Text> text0;
  Ref<Object> myPanel;
  float periodCheck = 3;  // Until a loss is worth a popup.
  std::string mainText0 = "Connecting...";
  std::string mainText1 = "Quit app in ";
  bool isTest = false;  // Acts as if offline.

  bool IsConnectionLost() const;
  bool IsPopup() const { return isPopup_; }

  void OnStart() override;
  void OnLateUpdate() override;
  void OnDisable() override { routine_.Stop(); }

  FIELDS(isTest);

 private:
  Routine InternetCheck();

  RoutineHandle routine_;
  bool isPopup_ = false;
};

UICheckInternetConnect& AddConnectivityWatch(Object& parent, Object& canvas);
