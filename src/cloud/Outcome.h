#pragma once

#include <functional>
#include <string>
#include <utility>

namespace cloud {

enum class Status {
  Done,
  Cancelled,
  Failed,  // No connection, or the server could not do it. Trying again may help.
  Denied,  // The server refused. Trying again does not help.
};

// How a request ended. Every answer arrives on the main thread, in a later frame than the request.
struct Outcome {
  Status status = Status::Done;
  std::string error;
  bool isUnanswered = false;  // The connection failed: what was asked for may have been done all the same.

  bool Ok() const { return status == Status::Done; }
  static Outcome Failure(std::string error) { return {Status::Failed, std::move(error)}; }
};

// An outcome with a value, which means something only when the outcome is Ok.
template <class T>
struct Result : Outcome {
  T value{};
};

// What to do with an answer; may be empty. The asker may be gone by then, so capture a Ref, never `this`.
using OnDone = std::function<void(const Outcome&)>;
template <class T>
using OnResult = std::function<void(const Result<T>&)>;

}  // namespace cloud
