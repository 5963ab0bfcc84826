#include "cloud/Documents.h"

#include "engine/data/Json.h"

namespace cloud {

Write Write::Set(DocumentRef document, Json fields) {
  return {Kind::Set, std::move(document), std::make_shared<const Json>(std::move(fields))};
}

Write Write::Merge(DocumentRef document, Json fields) {
  return {Kind::Merge, std::move(document), std::make_shared<const Json>(std::move(fields))};
}

Write Write::Update(DocumentRef document, Json fields) {
  return {Kind::Update, std::move(document), std::make_shared<const Json>(std::move(fields))};
}

Write Write::Delete(DocumentRef document) { return {Kind::Delete, std::move(document), std::make_shared<const Json>(Json::object())}; }

Json Write::ServerTime() { return {{"$server", "time"}}; }

Json Write::NoField() { return {{"$server", "delete"}}; }

}  // namespace cloud
