#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "cloud/Outcome.h"
#include "cloud/Snapshot.h"

namespace cloud {

// One change of one document. `fields` is a map from field name to value.
struct Write {
  enum class Kind { Set, Merge, Update, Delete };

  // Replaces the whole document, or creates it.
  static Write Set(DocumentRef document, Json fields);
  // Replaces the given fields and keeps the others; creates a missing document.
  static Write Merge(DocumentRef document, Json fields);
  // As Merge, but fails when the document is missing.
  static Write Update(DocumentRef document, Json fields);
  // For operators.
  static Write Delete(DocumentRef document);

  // As the value of a field at the top of a document: the server's time, and no field at all.
  static Json ServerTime();
  static Json NoField();

  Kind kind;
  DocumentRef document;
  std::shared_ptr<const Json> fields;
};

// Writes that are stored in order, all or none.
using Batch = std::vector<Write>;

struct Query {
  std::string collection;
  std::string orderBy;  // By document id when empty. Documents without the field are left out; equal ones go by id.
  bool descending = false;
  std::optional<int> limit;  // A player gets 200 at most.
  // Unless empty: only documents whose field `where` has the value that `equals` spells in JSON.
  std::string where;
  std::string equals;
};

// Keeps a live listener going. Nothing is delivered once the last copy has been dropped or reset.
using Listener = std::shared_ptr<void>;

using OnSnapshot = std::function<void(const Snapshot&)>;

// Decides from the stored document (which exists or is missing, never failed) what to write; an empty batch writes nothing.
using TransactionBody = std::function<Batch(const Snapshot&)>;

// The document database. The requests of one game take effect in the order they were made, so a read sees every earlier write.
class Documents {
 public:
  virtual ~Documents() = default;

  virtual void Read(DocumentRef document, OnSnapshot answer) = 0;
  virtual void Find(Query query, OnResult<std::vector<Snapshot>> answer) = 0;
  virtual void Commit(Batch writes, OnDone done) = 0;

  // Stores what `body` returns only if the document is still as the body saw it; otherwise the body runs again on the newer
  // state. The body runs on the main thread.
  virtual void RunTransaction(DocumentRef document, TransactionBody body, OnDone done) = 0;

  // Delivers the present state, then the latest whenever it has changed. Without a connection it is silent and catches up later; a document
  // that the player may not read gives one failed snapshot, and so does a 17th listener.
  [[nodiscard]] virtual Listener Listen(DocumentRef document, OnSnapshot onChange) = 0;
};

}  // namespace cloud
