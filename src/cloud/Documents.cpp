#include "cloud/Documents.h"

#include "engine/data/Json.h"

namespace cloud {

Write Write::Set(DocumentRef document, Json fields) {
  // Here, where the fields have just been made: from another processor's cache it takes twice as long.
  std::string text = ToText(fields);
  return {Kind::Set, std::move(document), std::make_shared<const Json>(std::move(fields)), std::move(text)};
}

Write Write::Merge(DocumentRef document, Json fields) {
  return {Kind::Merge, std::move(document), std::make_shared<const Json>(std::move(fields))};
}

Write Write::Update(DocumentRef document, Json fields) {
  return {Kind::Update, std::move(document), std::make_shared<const Json>(std::move(fields))};
}

}  // namespace cloud
