#include "player/saving/KeptSave.h"

#include "cloud/Cloud.h"
#include "cloud/host/Crypto.h"
#include "engine/core/Engine.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"

namespace {

constexpr size_t kNameDigits = 16;

std::string OwnerOf(const cloud::DocumentRef& document) {
  return fmt::format("{}/{}/{}", cloud::Get().connection.Name(), document.collection, document.id);
}

std::filesystem::path FileOf(const cloud::DocumentRef& document) {
  return Engine::Options().dataFolder / fmt::format("unsaved-{}.json", cloud::Sha256(OwnerOf(document)).substr(0, kNameDigits));
}

std::int64_t SumOf(const cloud::DocumentRef& document, std::string_view text) {
  return cloud::Checksum(text, cloud::Checksum(OwnerOf(document)));
}

}  // namespace

void KeptSave::Write(const cloud::DocumentRef& document, const Before& before, const cloud::Json& save) {
  const std::string text =
      ToText({{"version", before.version}, {"sent", ToJson(before.sent)}, {"adopted", before.isAdopted}, {"save", save}});
  ReplaceFile(FileOf(document), fmt::format("{}\n{}", SumOf(document, text), text));
}

std::optional<cloud::Json> KeptSave::After(const cloud::DocumentRef& document, const cloud::Snapshot& stored) {
  const std::string content = ReadFile(FileOf(document)).value_or("");
  const size_t end = std::min(content.find('\n'), content.size());
  const std::string_view text = std::string_view(content).substr(std::min(end + 1, content.size()));
  if (text.empty() || content.substr(0, end) != std::to_string(SumOf(document, text))) return std::nullopt;

  Json kept = Json::parse(text);
  const std::int64_t version = kept.at("version");
  const std::string owner = stored.Text("_SessionID"), session = kept.at("save").at("_SessionID");
  const bool isOwn = owner.empty() || owner == session || (kept.at("adopted") && stored.Version() == version);
  const bool isLatest = stored.Version() <= version || stored.Field("Timestamp") == kept.at("sent");
  return isOwn && isLatest ? std::optional(std::move(kept.at("save"))) : std::nullopt;
}

bool KeptSave::Remove(const cloud::DocumentRef& document) {
  std::error_code ignored;
  return std::filesystem::remove(FileOf(document), ignored);
}
