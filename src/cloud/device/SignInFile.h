#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "engine/data/Fields.h"

namespace cloud {

// What a device keeps of a sign-in. Without a token, nobody is signed in.
struct Login {
  std::string userId, displayName, email, token;
  FIELDS(userId, displayName, email, token);
};

// A guest has nothing but the token in this file, so it is kept twice, and each copy can tell whether it is whole.
class SignInFile {
 public:
  explicit SignInFile(const std::filesystem::path& file);

  // Renews a damaged or missing copy from the other. Nothing when there was a sign-in and both are damaged or gone.
  std::optional<Login> Load() const;
  // Whether at least one copy was written.
  bool Save(const Login& login) const;
  // So that Save does not overwrite a token that may still be good for something.
  void PutAside() const;

 private:
  std::filesystem::path copies_[2];
  // An empty file that tells a device which has lost both copies from a new one.
  std::filesystem::path trace_;
};

}  // namespace cloud
