#include "collections/banners/BannerDetailPanel.h"

#include "app/texts/ExtensionDescription.h"
#include "collections/details/ExhibitPage.h"
#include "definitions/buildings/DataPlayerPermanentBuff.h"

void BannerDetailPanel::AddNotes(const DataPurchasable& data) {
  const PermanentAbility& buff = dynamic_cast<const DataPlayerPermanentBuff&>(data).permanentAbility;
  view->AddNote(data.GetIconAbility(), buff.nameBuff, ExtensionDescription::GetDescription(buff));
  view->AddNote("icons/castle", "Always at work", "It counts in every battle, for as long as it hangs on the castle.");
}
