#pragma once

#include "live/mail/MailRecords.h"

// A mail that the server is asked to deliver. It travels as one text, the fields joined by a separator.
struct MailOrder {
  // A call takes no attachments; a mail to everybody has neither sender nor receiver.
  enum class Form { Call, Get, GetToMain };

  std::string sender{}, receiver{};
  bool isInternal = false;
  MailCategory mailCategory = MailCategory::System;
  MailTag mailTag = MailTag::Other;
  bool isPin = false;
  std::string title{}, detail{};
  std::vector<ItemPack> items{};

  // A separator in the words becomes a blank.
  std::string ToText(Form form) const;
  static std::optional<MailOrder> Parse(std::string_view text, Form form);

  FB_Mail ToMail() const;
};
