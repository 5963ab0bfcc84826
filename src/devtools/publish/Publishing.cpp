#include "devtools/publish/Publishing.h"

#include "engine/core/Log.h"

std::optional<DateTime> ReadStartDate(const std::string& text) {
  const std::optional<DateTime> date = DateTime::Parse(text);
  if (!date) Log::Error("\"{}\" is no date; write it as 2026-01-31", text);
  return date;
}

cloud::OnDone ReportWrite(std::string doneLine) {
  return [doneLine](const cloud::Outcome& outcome) {
    outcome.Ok() ? Log::Info("{}", doneLine) : Log::Error("Nothing was published: {}", outcome.error);
  };
}
