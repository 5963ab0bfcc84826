#include "cloud/host/HttpServer.h"

#include <microhttpd.h>
#include <netinet/in.h>
#include <sys/socket.h>

#include <condition_variable>
#include <thread>

#include "engine/data/Json.h"

namespace cloud {
namespace {

constexpr unsigned kThreads = 4;
constexpr unsigned kMostConnections = 4000;
constexpr size_t kMostWaitingPasswords = 16;

struct Response {
  int status;
  std::string body;
  const char* type = "text/plain; charset=utf-8";
};

// One request, from its header to its answer.
struct Visit {
  MHD_Connection* connection;
  MHD_socket socket;
  Origin origin;
  std::string body;
  std::optional<Host::Reply> reply;
  bool isCutOff = false;
};

// The requests that are still arriving, the oldest first. When they fill the memory, the address that holds most of it loses its oldest, so
// nobody keeps the others out by holding back the ends of requests.
class Arrivals {
 public:
  // False for a request that has been cut off.
  bool Add(Visit& visit, std::string_view piece) {
    const std::scoped_lock lock(mutex_);
    if (visit.isCutOff) return false;
    if (visit.body.empty()) visits_.push_back(&visit);
    visit.body += piece;
    bytes_ += piece.size();
    while (bytes_ > PeerLimits::kArrivingBytes) CutOff(OldestOfTheGreediest());
    return !visit.isCutOff;
  }

  // Call when it has arrived, or never will.
  void Remove(const Visit& visit) {
    const std::scoped_lock lock(mutex_);
    if (std::erase(visits_, &visit) > 0) bytes_ -= visit.body.size();
  }

 private:
  Visit& OldestOfTheGreediest() const {
    std::map<std::string, size_t> held;
    for (const Visit* visit : visits_) held[visit->origin.address] += visit->body.size();
    const std::string& greediest = std::ranges::max_element(held, {}, &std::pair<const std::string, size_t>::second)->first;
    return **std::ranges::find(visits_, greediest, [](const Visit* visit) { return visit->origin.address; });
  }

  // The thread that serves the connection then finds it broken, and frees what it held.
  void CutOff(Visit& visit) {
    shutdown(visit.socket, SHUT_RDWR);
    std::erase(visits_, &visit);
    bytes_ -= visit.body.size();
    visit.isCutOff = true;
  }

  std::mutex mutex_;
  std::vector<Visit*> visits_;
  size_t bytes_ = 0;
};

// Visits wait here with their connections suspended, so that the daemon's threads go on serving the others. A thread of its own takes
// all that have gathered, and lets them go when `work` has been through them.
class WaitingRoom {
 public:
  WaitingRoom(size_t seats, std::function<void(const std::vector<Visit*>&)> work)
      : seats_(seats), work_(std::move(work)), worker_([this](const std::stop_token& stop) { Work(stop); }) {}

  [[nodiscard]] bool Admit(Visit& visit) {
    const std::scoped_lock lock(mutex_);
    if (visits_.size() >= seats_ || worker_.get_stop_token().stop_requested()) return false;
    MHD_suspend_connection(visit.connection);
    visits_.push_back(&visit);
    changed_.notify_one();
    return true;
  }

  // Those that wait are still served: the daemon cannot end while a connection is suspended.
  void Close() {
    std::unique_lock lock(mutex_);
    worker_.request_stop();
    lock.unlock();
    worker_.join();
  }

 private:
  void Work(const std::stop_token& stop) {
    std::unique_lock lock(mutex_);
    while (changed_.wait(lock, stop, [this] { return !visits_.empty(); })) {
      const std::vector<Visit*> group = std::exchange(visits_, {});
      lock.unlock();
      work_(group);
      for (const Visit* visit : group) MHD_resume_connection(visit->connection);
      lock.lock();
    }
  }

  const size_t seats_;
  const std::function<void(const std::vector<Visit*>&)> work_;
  std::mutex mutex_;
  std::condition_variable_any changed_;
  std::vector<Visit*> visits_;
  std::jthread worker_;
};

std::string_view ValueOf(MHD_Connection* connection, MHD_ValueKind kind, std::string_view key) {
  const char* value = nullptr;
  size_t size = 0;
  MHD_lookup_connection_value_n(connection, kind, key.data(), key.size(), &value, &size);
  return value ? std::string_view(value, size) : std::string_view();
}

Origin OriginOf(MHD_Connection* connection) {
  constexpr std::string_view kScheme = "Bearer ";
  const std::string_view authorization = ValueOf(connection, MHD_HEADER_KIND, MHD_HTTP_HEADER_AUTHORIZATION);
  const sockaddr* peer = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CLIENT_ADDRESS)->client_addr;
  return {.token = std::string(authorization.starts_with(kScheme) ? authorization.substr(kScheme.size()) : ""),
          .address = std::to_string(reinterpret_cast<const sockaddr_in*>(peer)->sin_addr.s_addr)};
}

bool AnnouncesTooMuch(MHD_Connection* connection) {
  const std::string_view length = ValueOf(connection, MHD_HEADER_KIND, MHD_HTTP_HEADER_CONTENT_LENGTH);
  size_t bytes = 0;
  std::from_chars(length.data(), length.data() + length.size(), bytes);
  return bytes > Limit::kRequestBytes;
}

Response JsonResponse(const Json& reply) { return {kHttpOk, ToText(reply), "application/json"}; }

MHD_Result Send(MHD_Connection* connection, Response response) {
  MHD_Response* message = MHD_create_response_from_buffer(response.body.size(), response.body.data(), MHD_RESPMEM_MUST_COPY);
  if (!message) return MHD_NO;
  MHD_add_response_header(message, MHD_HTTP_HEADER_CONTENT_TYPE, response.type);
  MHD_add_response_header(message, "X-Content-Type-Options", "nosniff");
  const MHD_Result queued = MHD_queue_response(connection, response.status, message);
  MHD_destroy_response(message);
  return queued;
}

}  // namespace

DateTime SystemTime() { return DateTime::Of({.year = 1970}) + floor<TimeSpan>(std::chrono::system_clock::now().time_since_epoch()); }

struct HttpServer::Daemon {
  Host& host;
  const HttpOptions options;
  MHD_Daemon* handle = nullptr;
  Arrivals arrivals;

  WaitingRoom forPassword{kMostWaitingPasswords, [this](const std::vector<Visit*>& visits) { CheckPasswords(visits); }};
  WaitingRoom forDisk{kMostConnections, [this](const std::vector<Visit*>& visits) { Flush(visits); }};

  // Called for the header, for each piece of the body, and at its end. MHD_NO closes the connection.
  static MHD_Result OnRequest(void* self, MHD_Connection* connection, const char* path, const char* method, const char* /*version*/,
                              const char* piece, size_t* pieceSize, void** state) {
    Daemon& daemon = *static_cast<Daemon*>(self);
    try {
      if (!*state) {
        const MHD_socket socket = MHD_get_connection_info(connection, MHD_CONNECTION_INFO_CONNECTION_FD)->connect_fd;
        *state = new Visit{connection, socket, OriginOf(connection)};
        return AnnouncesTooMuch(connection) ? Send(connection, {kHttpTooLarge, "the request is too big"}) : MHD_YES;
      }
      Visit& visit = *static_cast<Visit*>(*state);
      if (*pieceSize > 0) return daemon.Receive(visit, {piece, std::exchange(*pieceSize, 0)});
      std::optional<Response> response = visit.reply ? JsonResponse(visit.reply->message) : daemon.Answer(visit, method, path);
      return response ? Send(connection, *std::move(response)) : MHD_YES;
    } catch (const std::exception&) {
      return MHD_NO;
    }
  }

  static void OnEnd(void* self, MHD_Connection*, void** state, MHD_RequestTerminationCode) {
    const std::unique_ptr<Visit> visit(static_cast<Visit*>(std::exchange(*state, nullptr)));
    if (visit) static_cast<Daemon*>(self)->arrivals.Remove(*visit);
  }

  MHD_Result Receive(Visit& visit, std::string_view piece) {
    const bool isTooBig = visit.body.size() + piece.size() > Limit::kRequestBytes;
    return !isTooBig && arrivals.Add(visit, piece) ? MHD_YES : MHD_NO;
  }

  // Nothing when the answer comes later.
  std::optional<Response> Answer(Visit& visit, std::string_view method, std::string_view path) {
    arrivals.Remove(visit);
    visit.origin.now = options.clock();
    if (method == "GET" && path.starts_with('/')) return AnswerGet(visit, path);
    if (method != "POST" || !path.starts_with("/v")) return Response{kHttpNotFound};
    if (path != kProtocolPath) return Response{kHttpOutdated, Outdated().what()};

    Json request;
    if (const Outcome parsed = Attempt([&] { request = ParseMessage(visit.body); }); !parsed.Ok())
      return Response{kHttpBadRequest, parsed.error};
    if (Host::IsSlow(request)) {
      if (forPassword.Admit(visit)) return std::nullopt;
      return Response{kHttpUnavailable, "the server is busy"};
    }
    // Thousands may wait for a slow disk, and nobody needs the text any more.
    std::string().swap(visit.body);

    Host::Reply& reply = visit.reply.emplace(host.Prepare(visit.origin, std::move(request)));
    if (!reply.awaitsDisk) return JsonResponse(reply.message);
    if (forDisk.Admit(visit)) return std::nullopt;
    Flush({&visit});  // The server is ending.
    return JsonResponse(reply.message);
  }

  Response AnswerGet(const Visit& visit, std::string_view path) {
    const bool isFile = path.starts_with(kStoragePath);
    const Json request =
        isFile ? Json{{"op", "file"}, {"address", path.substr(kStoragePath.size())}}
               : Json{{"op", "get"}, {"name", path.substr(1)}, {"text", ValueOf(visit.connection, MHD_GET_ARGUMENT_KIND, "text")}};
    Json value;
    const Outcome served = Attempt([&] { value = ValueOfReply(host.Serve(visit.origin, request)); });
    if (!served.Ok()) return {served.status == Status::Denied ? kHttpForbidden : kHttpUnavailable, served.error};
    if (isFile) return {kHttpOk, value.get<std::string>(), path.ends_with(".jpg") ? "image/jpeg" : "application/octet-stream"};
    return {value.at("status").get<int>(), value.at("body").get<std::string>()};
  }

  void CheckPasswords(const std::vector<Visit*>& visits) {
    // Parsed once more, since a big request takes thirty times as much when it is kept as a value.
    for (Visit* visit : visits) visit->reply = Host::Reply{.message = host.Serve(visit->origin, ParseMessage(visit->body))};
  }

  void Flush(const std::vector<Visit*>& visits) {
    std::vector<Host::Reply*> replies;
    for (Visit* visit : visits) replies.push_back(&*visit->reply);
    host.Flush(replies);
  }
};

HttpServer::HttpServer(Host& host, HttpOptions given) : daemon_(new Daemon{host, std::move(given)}) {
  const HttpOptions& options = daemon_->options;
  const bool isSecure = !options.certificate.empty();
  if (options.isOpenToOthers && !isSecure) throw std::invalid_argument("other machines are served only with a certificate");

  sockaddr_in address{};
  address.sin_family = AF_INET;
  address.sin_port = htons(static_cast<uint16_t>(options.port));
  address.sin_addr.s_addr = htonl(options.isOpenToOthers ? INADDR_ANY : INADDR_LOOPBACK);
  std::vector<MHD_OptionItem> settings = {
      {MHD_OPTION_SOCK_ADDR, 0, &address},
      {MHD_OPTION_THREAD_POOL_SIZE, kThreads, nullptr},
      {MHD_OPTION_CONNECTION_LIMIT, kMostConnections, nullptr},
      {MHD_OPTION_PER_IP_CONNECTION_LIMIT, options.isOpenToOthers ? PeerLimits::kConnections : 0, nullptr},
      {MHD_OPTION_CONNECTION_TIMEOUT, options.longestIdle.count(), nullptr},
  };
  if (isSecure) {
    settings.push_back({MHD_OPTION_HTTPS_MEM_CERT, 0, const_cast<char*>(options.certificate.c_str())});
    settings.push_back({MHD_OPTION_HTTPS_MEM_KEY, 0, const_cast<char*>(options.key.c_str())});
    settings.push_back({MHD_OPTION_HTTPS_PRIORITIES, 0, const_cast<char*>("NORMAL:-VERS-TLS1.0:-VERS-TLS1.1")});
  }
  settings.push_back({MHD_OPTION_END, 0, nullptr});

  Daemon* const self = daemon_.get();
  const unsigned flags = MHD_USE_EPOLL_INTERNAL_THREAD | MHD_ALLOW_SUSPEND_RESUME | (isSecure ? MHD_USE_TLS : MHD_NO_FLAG);
  self->handle = MHD_start_daemon(flags, static_cast<uint16_t>(options.port), nullptr, nullptr, &Daemon::OnRequest, self,
                                  MHD_OPTION_NOTIFY_COMPLETED, &Daemon::OnEnd, self, MHD_OPTION_ARRAY, settings.data(), MHD_OPTION_END);
  if (!self->handle)
    throw std::runtime_error(fmt::format("cannot listen on port {}{}", options.port, isSecure ? " with this certificate and key" : ""));
}

HttpServer::~HttpServer() {
  daemon_->forPassword.Close();
  daemon_->forDisk.Close();
  MHD_stop_daemon(daemon_->handle);
}

int HttpServer::Port() const { return MHD_get_daemon_info(daemon_->handle, MHD_DAEMON_INFO_BIND_PORT)->port; }

}  // namespace cloud
