#pragma once

#include "engine/core/Component.h"
#include "engine/data/Fields.h"

class Text;

// Watches the connection. While it is gone, and until the game has been rebuilt from its document, a popup stops the player from making
// progress that could not be saved. When the connection stays away the game counts down and quits, and when it returns the game goes back
// to the last save.
class UICheckInternetConnect : public Component {
 public:
  Ref<Text> text0;
  Ref<Object> myPanel;
  float periodCheck = 3;
  std::string mainText0 = "Connecting...";
  std::string mainText1 = "Quit app in ";
  bool isTest = false;  // Acts as if offline.

  bool IsConnectionLost() const;
  bool IsPopup() const { return isPopup_; }
  // Shows the popup now.
  void ConnectionLost();

  void OnStart() override;
  void OnLateUpdate() override;
  void OnDisable() override { routine_.Stop(); }

  FIELDS(isTest);

 private:
  Routine InternetCheck();
  void ConnectionLostLongTime();
  void ReConnected();

  RoutineHandle routine_;
  bool isPopup_ = false;
  bool isPreCloseApp_ = false;
  int loseCounting_ = 0;
  int closeAppCounting_ = 0;
};

UICheckInternetConnect& AddConnectivityWatch(Object& parent, Object& canvas);
