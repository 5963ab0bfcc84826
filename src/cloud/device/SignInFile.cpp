#include "cloud/device/SignInFile.h"

#include "cloud/host/Crypto.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/Json.h"

namespace cloud {
namespace {

std::int64_t SumOf(const Login& login) { return Checksum(ToText(ToJson(login))); }

bool WriteCopy(const std::filesystem::path& file, const Login& login) {
  Json json = ToJson(login);
  json["sum"] = SumOf(login);
  return ReplaceFile(file, ToText(json));
}

std::optional<Login> ReadCopy(const std::filesystem::path& file) {
  const Json json = Json::parse(ReadFile(file).value_or(""), nullptr, false);
  Login login;
  if (!json.is_object() || !json.contains("token") || !FromJson(json, login).empty()) return std::nullopt;
  // The first games wrote no sum.
  return !json.contains("sum") || json.at("sum") == SumOf(login) ? std::optional(login) : std::nullopt;
}

}  // namespace

SignInFile::SignInFile(const std::filesystem::path& file)
    : copies_{file, file.string() + ".spare"}, trace_(file.parent_path() / (".had-" + file.stem().string())) {}

std::optional<Login> SignInFile::Load() const {
  const std::optional<Login> found[] = {ReadCopy(copies_[0]), ReadCopy(copies_[1])};
  const std::optional<Login>& login = found[0] ? found[0] : found[1];
  bool isDamaged = false;
  for (size_t i = 0; i < std::size(copies_); ++i) {
    if (!found[i] && std::filesystem::exists(copies_[i])) {
      isDamaged = true;
      Log::Warning("The sign-in of this device is damaged; it was kept as {}.", KeepAside(copies_[i]).value_or(copies_[i]).string());
    }
    if (login && (!found[i] || found[i]->token != login->token)) WriteCopy(copies_[i], *login);
  }
  if (login) return login;
  std::error_code ignored;
  const bool isLost = std::filesystem::remove(trace_, ignored);
  return isLost || isDamaged ? std::nullopt : std::optional(Login{});
}

bool SignInFile::Save(const Login& login) const {
  const bool hasFirst = WriteCopy(copies_[0], login);
  const bool hasSecond = WriteCopy(copies_[1], login);
  std::error_code ignored;
  if (hasFirst || hasSecond) ReplaceFile(trace_, "");
  if (hasSecond && !hasFirst) std::filesystem::remove(copies_[0], ignored);  // Or the older one would count.
  return hasFirst || hasSecond;
}

void SignInFile::PutAside() const { KeepAside(copies_[0]); }

}  // namespace cloud
