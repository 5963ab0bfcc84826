#pragma once

#include "engine/core/Component.h"

class DataPurchasable;
class ExhibitPage;
class OrnamentCollector;

// The rules of a banner's or flag's page: it is bought, hung up or taken down. All is read from the player anew after every change.
class OrnamentDetailPanel : public Component {
 public:
  Ref<ExhibitPage> view;
  Ref<OrnamentCollector> collectorControl;

  void DisplayDetail(const DataPurchasable& data);
  // Asks the player first. While the wallet refuses, the question stays.
  void PrePurchased(const DataPurchasable& data);

 protected:
  // Tells on the page what it is good for.
  virtual void AddNotes(const DataPurchasable& data) = 0;

 private:
  void Deploy(const DataPurchasable& data);
  void Remove(const DataPurchasable& data);
};
