#include "cloud/local/Client.h"

#include "engine/core/Engine.h"

namespace cloud {

Outcome Attempt(const std::function<void()>& work) {
  try {
    work();
    return {};
  } catch (const Refusal& refusal) {
    return {Status::Denied, refusal.what()};
  } catch (const std::exception& error) {
    return Outcome::Failure(error.what());
  }
}

Client::Client(const Settings& settings)
    : offlineSwitch_(settings.dataFolder / "offline"), side_(settings.serverSide), line_(settings.withWorker) {
  const std::filesystem::path file = settings.file.empty() ? settings.dataFolder / "cloud.sqlite" : settings.file;
  const Outcome opened = Attempt([&] {
    store_.emplace(file);
    if (!store_->KeptAside().empty()) {
      Log::Warning("The cloud file {} is damaged. It was kept as {}, and a new one was made.", file.string(), store_->KeptAside().string());
      notice_ = fmt::format("The file with your progress could not be read, so the game has started anew. It was kept as \"{}\".",
                            store_->KeptAside().filename().string());
    }
    identity_ = store_->Identity();
    SqlTransaction transaction = store_->Begin();
    SetUpServer(*store_, Engine::Version());
    for (const Query& query : side_.indexes) store_->AddIndex(query);
    transaction.Commit();
  });
  if (opened.Ok()) return;
  store_.reset();
  Log::Error("The cloud file {} cannot be opened: {}", file.string(), opened.error);
}

bool Client::IsReachable() const {
  std::error_code ignored;
  return !faults.offline && !std::filesystem::exists(offlineSwitch_, ignored);
}

Ticket Client::NewTicket() {
  const bool fails = faults.failNext > 0;
  faults.failNext -= fails;
  return {token, fails || !IsReachable(), std::exchange(faults.dropAnswer, false), std::exchange(faults.delayNext, 0)};
}

void Client::Send(const Ticket& ticket, std::shared_ptr<Outcome> outcome, std::function<void(Server&)> work, std::function<void()> answer) {
  auto serve = [this, ticket, outcome, work = std::move(work), now = DateTime::UtcNow(), isOperator = isOperator_] {
    *outcome = Attempt([&] {
      if (!store_) throw std::runtime_error("the cloud file cannot be opened");
      if (ticket.fails) throw std::runtime_error("no connection");
      Server server(*store_, side_, ticket.token, now, isOperator);
      work(server);
      if (ticket.dropsAnswer) throw std::runtime_error("the connection broke before the answer came");
    });
  };
  Line::Request request{std::move(serve), std::move(answer), ticket.delayFrames, ticket.holdsLine};
  ticket.goesFirst ? line_.SendFirst(std::move(request)) : line_.Send(std::move(request));
}

}  // namespace cloud
