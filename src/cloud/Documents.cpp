#include "cloud/Documents.h"

#include <nlohmann/json.hpp>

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

}  // namespace cloud
