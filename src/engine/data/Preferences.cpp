#include "engine/data/Preferences.h"

#include "engine/data/SaveFile.h"

namespace {

SaveFile& File() { return SaveFile::Open("Preferences"); }

}  // namespace

int Preferences::GetInt(std::string_view key, int fallback) { return File().Get(key, fallback); }
int64_t Preferences::GetLong(std::string_view key, int64_t fallback) { return File().Get(key, fallback); }
float Preferences::GetFloat(std::string_view key, float fallback) { return File().Get(key, fallback); }
std::string Preferences::GetString(std::string_view key, std::string fallback) { return File().Get(key, std::move(fallback)); }

void Preferences::SetInt(std::string_view key, int value) { File().Set(key, value); }
void Preferences::SetLong(std::string_view key, int64_t value) { File().Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { File().Set(key, value); }
void Preferences::SetString(std::string_view key, std::string_view value) { File().Set(key, value); }

bool Preferences::Has(std::string_view key) { return File().Has(key); }
void Preferences::Remove(std::string_view key) { File().Remove(key); }
void Preferences::Clear() { File().Clear(); }
