#pragma once

#include "community/logs/LogFile.h"
#include "engine/core/Component.h"

class SaveFile;

// A log on this device. Its lines are in memory while the game runs, in a save file between runs, and in Logs/ for whoever asks. Nothing
// trims them, so most logs are switched off (assets/Logs.json); one that is off does nothing.
class LogFileBase : public Component {
 public:
  struct Names {
    std::string FilePathSave;
    std::string key;
    std::string FilePathLogExport;
  };

  const Names names;
  bool isActive = false;

  explicit LogFileBase(Names ownNames) : names(std::move(ownNames)) {}

  // For this run, whatever assets/Logs.json says.
  void SwitchOn();
  virtual void WriteLog(std::string_view message);
  // Writes the export, headed by what the device is, and gives its path; an empty one if there is none.
  virtual std::filesystem::path ExecuteLog();
  // Also forgets what it has in memory, or that would be stored again.
  void DeleteSave();
  void ShareDataFile();

  void OnStart() override;
  void OnQuit() override { Store(); }
  // The main scene goes for a fight against another player.
  void OnDestroy() override { Store(); }

 protected:
  virtual std::string Stamp(std::string_view message) const { return LogFile::Stamped(LogFile::LocalNow(), message); }
  virtual LogFile::Lines ExtraSections() const { return {}; }
  virtual void Load(const SaveFile& file);
  virtual void Save(SaveFile& file) const;

  LogFile::Lines logList;

 private:
  void Store();

  bool isLoaded_ = false;
};

// Hands files to the developer. There is no share sheet on a desktop, so they are copied into the folder "Shared" of the data folder.
void ShareFiles(const std::vector<std::filesystem::path>& files);
