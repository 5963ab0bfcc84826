#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "live/mail/MailOrder.h"

ENUM(MailSendTo, Self, Other);

// Writes mail to one player or to everybody: straight into the mailboxes, or through the server's functions.
class MailGenerator : public Component {
 public:
  std::string title = "Thank you!";
  std::string detail = "The west wall stands again.";
  MailCategory mailCategory = MailCategory::System;
  std::vector<ItemPack> itemPackList{{ItemShortcut::Crystal, "", 10}};
  // To everybody, whoever the other fields name.
  bool isToMain = false;
  MailSendTo mailSendTo = MailSendTo::Self;
  std::string targetUID;
  // For the load tests' players, "user-1" and on.
  int amountUser = 3;

  void CreateMail() const { Send({.Title = title, .Detail = detail}); }
  void CreateItemMail() const { Send({.Title = title, .Detail = detail, .MailItem = ToMailItem(itemPackList)}); }
  void CreateMailMultipleUser() const;
  // Replaces all the player's mail by four of each category.
  void CreateMailPreSet() const;
  void CreateBattleMailFunction() const;
  void CreateItemMailFunction() const;
  // The server's two callable functions. The first sends the title and the detail, the second only echoes the detail.
  void SetAddMail() const;
  void AddMessage() const;

  FIELDS(title, detail, mailCategory, itemPackList, isToMain, mailSendTo, targetUID, amountUser);
  ACTIONS(CreateMail, CreateItemMail, CreateMailMultipleUser, CreateMailPreSet, CreateBattleMailFunction, CreateItemMailFunction,
          SetAddMail, AddMessage);

 private:
  std::string Target() const;
  MailOrder Order(MailTag tag, std::string heading, std::string words) const;
  void Send(FB_Mail mail) const;
  void SendTo(std::string userId, FB_Mail mail) const;
};
