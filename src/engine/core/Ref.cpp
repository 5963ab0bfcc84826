#include "engine/core/Ref.h"

#include <string>
#include <string_view>
#include <vector>

namespace {

struct Slots {
  std::vector<uint32_t> generations;
  std::vector<uint32_t> free;
};

// Never destroyed: tracked statics may end after any other static.
Slots& TheSlots() {
  static Slots& slots = *new Slots;
  return slots;
}

}  // namespace

const uint32_t* Tracked::generations_ = nullptr;

Tracked::Tracked() {
  Slots& slots = TheSlots();
  if (slots.free.empty()) {
    slot_ = static_cast<uint32_t>(slots.generations.size());
    slots.generations.push_back(0);
    generations_ = slots.generations.data();
  } else {
    slot_ = slots.free.back();
    slots.free.pop_back();
  }
}

Tracked::~Tracked() {
  Slots& slots = TheSlots();
  ++slots.generations[slot_];
  slots.free.push_back(slot_);
}

size_t Tracked::LivingCount() { return TheSlots().generations.size() - TheSlots().free.size(); }

// The signature is the only place where a type that is merely declared has a name: "... [with T = Castle]".
void Tracked::ThrowMissing(const char* signature) {
  std::string_view type = signature;
  if (const size_t start = type.find("T = "); start != type.npos) type = type.substr(start + 4, type.rfind(']') - start - 4);
  throw MissingObject("used a missing " + std::string(type));
}
