#include "cloud/device/Remote.h"

#include <regex>
#include <thread>

#include "engine/data/Json.h"

namespace cloud {
namespace {

constexpr std::chrono::seconds kLongestBreak(5);
constexpr std::chrono::milliseconds kPauseBetweenTries(250);
constexpr int kHttpBadGateway = 502;

std::string Checked(std::string address) {
  if (address.ends_with('/')) address.pop_back();
  if (!std::regex_match(address, std::regex(R"((https://[\w.-]+|http://(127\.0\.0\.1|localhost))(:\d{1,5})?)")))
    throw std::invalid_argument("a cloud's address is https://host:port; plain http is for 127.0.0.1 only");
  return address;
}

}  // namespace

bool IsAddress(std::string_view place) { return place.find("://") != std::string_view::npos; }

Remote::Remote(std::string address, const std::filesystem::path& authority) : address_(Checked(std::move(address))), http_(authority) {}

bool Remote::IsReachable() const { return failingSince_.load() > Clock::now() - kLongestBreak; }

Json Remote::Exchange(const std::string& token, const Json& request) {
  const std::string op = request.at("op");
  const bool onlyReads = op == "read" || op == "find" || op == "file";
  for (;; std::this_thread::sleep_for(kPauseBetweenTries)) {
    const Clock::time_point start = Clock::now();
    try {
      return ExchangeOnce(token, request);
    } catch (const NetworkError& error) {
      failingSince_ = std::min(failingSince_.load(), start);
      if ((error.mayHaveArrived && !onlyReads) || !IsReachable() || http_.IsCancelled()) throw;
    }
  }
}

Json Remote::ExchangeOnce(const std::string& token, const Json& request) {
  // JSON cannot carry a file's bytes.
  const bool isFile = request.at("op") == "file";
  WebReply reply =
      isFile ? http_.Get(fmt::format("{}{}{}", address_, kStoragePath, Http::Escape(request.at("address").get<std::string>())), token)
             : http_.Post(fmt::format("{}{}", address_, kProtocolPath), token, ToText(request));
  if (reply.httpStatus == kHttpBadGateway) throw NetworkError("the server behind the proxy does not answer", true);
  failingSince_ = Clock::time_point::max();

  if (reply.httpStatus == kHttpOutdated) throw Outdated();
  if (reply.httpStatus != kHttpOk) {
    // The server's own words are meant for the player, but a proxy's web page is not.
    const bool isWorded = !reply.body.empty() && !reply.body.starts_with('<');
    const std::string reason = isWorded ? reply.body : fmt::format("the server answered with status {}", reply.httpStatus);
    const bool isRefusal = reply.httpStatus == kHttpBadRequest || reply.httpStatus == kHttpForbidden || reply.httpStatus == kHttpTooLarge;
    if (isRefusal) throw Refusal(reason);
    throw std::runtime_error(reason);
  }
  Json message;
  if (isFile) {
    message["value"] = std::move(reply.body);
  } else if (!Attempt([&] { message = ParseMessage(reply.body); }).Ok()) {
    throw std::runtime_error("the server's answer cannot be read");
  }
  return message;
}

}  // namespace cloud
