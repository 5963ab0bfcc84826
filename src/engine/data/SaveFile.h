#pragma once

#include "engine/data/Json.h"

// Values under text keys, in a named file of the data folder. Every change is on the disk when its call returns. A damaged file is kept
// aside and starts empty. Any text is a safe name.
class SaveFile {
 public:
  static SaveFile& Open(std::string_view name);
  static SaveFile& Default();
  static void SetDefault(std::string_view name);

  static bool Exists(std::string_view name);
  // False when `from` does not exist or `to` cannot be written.
  static bool Copy(std::string_view from, std::string_view to);
  static void Delete(std::string_view name);

  const std::string& Name() const { return name_; }
  const Json& Values() const { return values_; }
  bool Has(std::string_view key) const { return values_.contains(key); }

  // `fallback` when the key is missing or holds another type.
  template <class T>
  T Get(std::string_view key, T fallback = {}) const {
    if (const auto found = values_.find(key); found != values_.end()) WarnOf(key, FromJson(*found, fallback));
    return fallback;
  }

  // False when the file could not be written; the value then lasts for this run and is written with the next change.
  template <class T>
  bool Set(std::string_view key, const T& value) {
    return Store(key, ToJson(value));
  }
  bool Remove(std::string_view key);
  bool Clear();

 private:
  explicit SaveFile(std::string name);
  bool Store(std::string_view key, Json value);
  bool Write();
  void WarnOf(std::string_view key, std::span<const std::string> problems) const;

  std::string name_;
  Json values_ = Json::object();
  bool unwritten_ = false;
  // A file that is there but could neither be read nor moved must not be overwritten.
  bool locked_ = false;
};
