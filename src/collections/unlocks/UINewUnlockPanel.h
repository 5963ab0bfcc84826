#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/panels/UIPanelBase.h"
#include "collections/lists/Exhibit.h"

class ScrollList;
class Text;

// Tells the player what has just opened. What opens while it is showing becomes a further line.
class UINewUnlockPanel : public UIPanelBase {
 public:
  static inline Ref<UINewUnlockPanel> Instance;

  bool isDisable = false;
  Ref<ScrollList> content;
  std::vector<Ref<Text>> tmpTexts;
  // The open lock, until somebody new stands in its place.
  Ref<Object> lock, newcomers;
  // After a line has been added, for the window to fit itself to them.
  Event<> Filled;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  // With `isSave` this device shows the text only once. `callback` runs when the player has closed the window.
  void OpenPanel(const std::string& description, bool isSave = false, std::function<void()> callback = {});
  // Once on this device, and neither in a battle, nor over its cheer or another window. Its note comes last.
  void AnnounceOnce(const Exhibit& newcomer, const std::string& note = {});
  using UIPanelBase::OpenPanel;
  void ClosePanel() override;

 private:
  struct News {
    std::string description;
    bool isSave;
    std::optional<Exhibit> newcomer;
    std::string note{};
  };

  void Announce(News news);
  Routine OpenWhenCalm();
  void Present(const Exhibit& newcomer);
  bool IsRepeat(const std::string& description) const;

  std::vector<News> waiting_;
  RoutineHandle opening_;
  std::vector<std::string> saveText_;
  bool isSaveTextChanged_ = false;
  std::function<void()> callbackAccept_;
};

UINewUnlockPanel& AddNewUnlockPanel(Object& canvas);
