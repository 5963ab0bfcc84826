#include "live/mail/MailCard.h"

#include "app/Theme.h"
#include "live/mail/MailRecords.h"

namespace {

// The first words of a text, for a place that has one line.
std::string Opening(const std::string& text) {
  constexpr size_t kLongest = 26;
  std::string line = text.substr(0, text.find('\n'));
  if (line.size() <= kLongest) return line;
  size_t end = line.rfind(' ', kLongest);
  // Without a blank, cut before a letter and not in the middle of its bytes.
  if (end == std::string::npos)
    for (end = kLongest; end > 0 && (line[end] & 0xC0) == 0x80;) --end;
  return line.substr(0, end) + "...";
}

}  // namespace

ButtonDynamic& AddMailCard(Object& list, const FB_Mail& mail, DateTime now, bool isSelected) {
  const BuildScope building;
  const Sprite ground = isSelected ? "live/row-chosen" : mail.IsNew ? "live/row" : "live/row-done";
  ButtonDynamic& button = Theme::AddPictureButton(list, mail.Title + " mail", ground, {0, 0, 524, 124});
  Object& card = button.object();
  Theme::AddIcon(card, mail.IsNew ? "icons/mail" : "live/mail-read", {58, 62}, 88);
  AddText(card, mail.Title, {114, 8, 350, 42}, Theme::kHeading);
  AddText(card, Opening(mail.Detail), {114, 48, 350, 32}, Theme::kCaption.Weighted(400).Colored(Theme::kBody.color));
  AddText(card, AgeText(now - mail.CreateDate), {114, 80, 350, 32}, Theme::kCaption);
  if (mail.HasGiftWaiting()) Theme::AddIcon(card, "icons/gift", {480, 82}, 56);
  if (mail.IsPin) Theme::AddIcon(card, "live/pin", {488, 24}, 52);
  if (mail.IsNew) Theme::AddIcon(card, "live/unread", {20, 18}, 44).object().name = "Unread";
  return button;
}
