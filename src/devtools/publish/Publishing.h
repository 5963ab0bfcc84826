#pragma once

#include <optional>

#include "cloud/Documents.h"
#include "engine/data/DateTime.h"

// What the publishers share. Each says what went wrong as an error in the log.

std::optional<DateTime> ReadStartDate(const std::string& text);

// Logs `doneLine` once the write has been stored.
cloud::OnDone ReportWrite(std::string doneLine);
