#pragma once

#include <array>

#include "app/panels/UIPanelBase.h"
#include "live/mail/MailRecords.h"

class ButtonDynamic;
class Image;
class MailStore;
class Text;
class Toggle;
class UIListView;
class UINotificationPoint;
class UITabs;

// The mail window: a list for each category, and beside it the letter that is being read.
class MailBox : public UIPanelBase {
 public:
  static inline Ref<MailBox> Instance;

  Ref<MailStore> store;
  Ref<ButtonDynamic> openButton;
  Ref<UINotificationPoint> openBadge;
  Ref<UITabs> tabs;
  // In the order of MailCategory.
  std::array<Ref<UINotificationPoint>, 2> tabBadges;
  Ref<UIListView> cards;
  Ref<Text> headerText, detailText;
  Ref<Object> itemPanel, itemRow, mailButtons;
  Ref<ButtonDynamic> collectButton;
  Ref<Image> claimedMark;
  Ref<Toggle> pinToggle;

  // Marks it as read.
  void DisplayMail(int mailIndex);
  // These do nothing while no mail is shown.
  void SetPinMail(bool isOn);
  void CollectMailItem();
  void DeleteThisMail();
  // Of the list that is shown, pinned and uncollected ones too.
  void DeleteAllMail();

  void OpenPanel() override;
  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  MailCategory Category() const;
  void RefreshSelectedMailList();
  void ShowLetter();
  void Delete(std::vector<FB_Mail> mails);

  int selectedMailIndex_ = 0;
  std::optional<FB_Mail> shownMail_;
};

MailBox& AddMailPanel(Object& canvas);
