#pragma once

#include "cloud/host/Sqlite.h"

// The tables of a cloud file. A row on which progress hangs carries a checksum; who changes one by hand sets its "sum" to NULL.
namespace cloud::Schema {

// Creates the tables, or brings those of an older file up to date.
void SetUp(Sqlite& database);
// Throws a SqlError when pages or tables are broken.
void Verify(Sqlite& database);

bool HasAlteredRows(Sqlite& database);
// For want of anything better. Documents that are no longer JSON become missing.
void AcceptAlteredRows(Sqlite& database);

}  // namespace cloud::Schema
