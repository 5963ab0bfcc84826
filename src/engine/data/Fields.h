#pragma once

// A record names its fields once, in its public part; assets, cloud documents and save files all use the list (see Json.h).
//
//   struct Wave { int number = 1; std::vector<std::string> enemies; FIELDS(number, enemies); };
#define FIELDS(...)                                                          \
  void VisitFields(auto&& visit) { visit(#__VA_ARGS__, __VA_ARGS__); }       \
  void VisitFields(auto&& visit) const { visit(#__VA_ARGS__, __VA_ARGS__); } \
  static_assert(true)

// The same for a class that adds fields to those of its base.
#define FIELDS_AFTER(Base, ...)          \
  void VisitFields(auto&& visit) {       \
    Base::VisitFields(visit);            \
    visit(#__VA_ARGS__, __VA_ARGS__);    \
  }                                      \
  void VisitFields(auto&& visit) const { \
    Base::VisitFields(visit);            \
    visit(#__VA_ARGS__, __VA_ARGS__);    \
  }                                      \
  static_assert(true)
