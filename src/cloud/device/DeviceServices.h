#pragma once

#include "cloud/device/Poll.h"

namespace cloud {

class DeviceFunctions final : public Functions {
 public:
  DeviceFunctions(Client& client, Poll& poll) : client_(client), poll_(poll) {}
  ~DeviceFunctions() override;

  void SetHost(std::string host) override { host_ = std::move(host); }
  void Call(std::string name, const Json& request, OnResult<std::string> answer) override;
  void Get(std::string name, std::string text, OnResult<WebReply> answer) override;
  void Download(std::string address, OnResult<std::string> answer) override;

  void Pump();

 private:
  // A function may write what a listener waits for.
  template <class T>
  OnResult<T> ThenPoll(OnResult<T> answer);

  Client& client_;
  Poll& poll_;
  std::string host_;
  // A line of its own, so that a slow host never holds up a save.
  std::optional<Http> web_;
  std::optional<Line> webLine_;
};

// The server's values are the fields of the document "remote_config"/"values".
class DeviceRemoteValues final : public RemoteValues {
 public:
  explicit DeviceRemoteValues(Documents& documents) : documents_(documents) {}

  void SetDefaults(std::map<std::string, std::string> defaults) override { defaults_ = std::move(defaults); }
  void Fetch(OnDone done) override;
  void Activate() override { active_ = fetched_; }
  std::string Text(const std::string& key) const override;

 private:
  Documents& documents_;
  std::map<std::string, std::string> defaults_, fetched_, active_;
};

}  // namespace cloud
