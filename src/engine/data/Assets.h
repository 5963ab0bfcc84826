#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Fields.h"

class JsonReader;

// Something that a designer describes in one JSON file under assets/:
//
//   {"type": "DataPlayerHero", "inherits": "h001t1c1", "unitTier": "II", "dataAbilityUnits": ["atk_bow", "sk_volley"]}
//
// "type" names a registered class. "inherits" starts from the content of another file (type included), and nested records are merged
// field by field. A field that is a pointer to an asset is written as that asset's path or, where no other file is called the same, just
// its name. There is one object for each file and it lives as long as the engine, so plain pointers to assets are safe.
class Asset {
 public:
  virtual ~Asset() = default;

  // Its fields have been read, and those of all the assets that it points to.
  virtual void OnLoaded() {}

  // From the asset folder, without ".json"; and the last piece of that.
  const std::string& AssetPath() const { return path_; }
  std::string_view AssetName() const { return std::string_view(path_).substr(path_.rfind('/') + 1); }
  // Unique in a run; 0 for one that no file made.
  int AssetId() const { return id_; }

 private:
  friend class Assets;
  std::string path_;
  int id_ = 0;
};

// A pointer to an asset that only some files name.
template <class T>
class OptionalAsset {
 public:
  OptionalAsset(T* asset = nullptr) : asset_(asset) {}
  operator T*() const { return asset_; }
  T* operator->() const { return asset_; }

 private:
  T* asset_;
};

// Mistakes in a file are logged as errors with file and field, and loading goes on with the field's default.
class Assets {
 public:
  // Needs Json.h where it is called.
  template <class T>
  static void Register(std::string typeName) {
    Register(std::move(typeName), {[]() -> std::unique_ptr<Asset> { return std::make_unique<T>(); },
                                   [](auto& reader, const auto& json, Asset& asset) { reader.ReadRecord(json, static_cast<T&>(asset)); }});
  }

  // By path or unique name. None when there is no such file, or when it holds another type.
  template <class T = Asset>
  static T* Load(std::string_view path) {
    return dynamic_cast<T*>(LoadAny(path));
  }

  // All of that type, derived types included, in the folder and below it, in the order of their paths.
  template <class T = Asset>
  static std::vector<T*> LoadAll(std::string_view folder) {
    std::vector<T*> found;
    for (Asset* asset : LoadFolder(folder))
      if (T* match = dynamic_cast<T*>(asset)) found.push_back(match);
    return found;
  }

  // For one that would do harm: from now on it is as though there were no such file. Whoever points at it already still can.
  static void LeaveOut(const Asset& asset);

  // A JSON file of the asset folder that is plain data, with no "type". Null when it is missing or broken.
  static nlohmann::json LoadJson(std::string_view path);

 private:
  struct Type {
    std::unique_ptr<Asset> (*make)();
    void (*read)(JsonReader&, const nlohmann::json&, Asset&);
  };
  class Library;

  static void Register(std::string typeName, Type type);
  static Asset* LoadAny(std::string_view path);
  static std::vector<Asset*> LoadFolder(std::string_view folder);
};
