#pragma once

#include <string>
#include <vector>

#include "app/panels/UIPanelBase.h"

class ScrollList;
class Text;
class Widget;

// Tells the player what has just opened. What opens while it is showing becomes a further line.
class UINewUnlockPanel : public UIPanelBase {
 public:
  static inline Ref<UINewUnlockPanel> Instance;

  bool isDisable = false;
  Ref<ScrollList> content;
  std::vector<Ref<Text>> tmpTexts;
  // What a wave has opened is told after the cheer for that wave, not on top of it.
  Ref<Widget> victoryBanner;
  // After a line has been added, for the window to fit itself to them.
  Event<> Filled;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  // With `isSave` this device shows the text only once. `callback` runs when the player has closed the window.
  void OpenPanel(const std::string& description, bool isSave = false, std::function<void()> callback = {});
  // Once on this device, and neither in a battle nor over its cheer.
  void AnnounceOnce(const std::string& description);
  using UIPanelBase::OpenPanel;
  void ClosePanel() override;

 private:
  struct News {
    std::string description;
    bool isSave;
    bool operator==(const News&) const = default;
  };

  void Announce(News news);
  Routine OpenWhenCalm();
  bool IsRepeat(const std::string& description) const;

  std::vector<News> waiting_;
  RoutineHandle opening_;
  std::vector<std::string> saveText_;
  bool isSaveTextChanged_ = false;
  std::function<void()> callbackAccept_;
};

UINewUnlockPanel& AddNewUnlockPanel(Object& canvas);
