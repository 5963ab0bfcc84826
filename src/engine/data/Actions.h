#pragma once

// A component of a developer's tool names the methods that the inspector offers as buttons. They take no arguments, and may be routines.
//
//   ACTIONS(Generate, Publish);
#define ACTIONS(...)                                                            \
  void VisitActions(auto&& visit) { ACTIONS_EXPAND(ACTIONS_EACH(__VA_ARGS__)) } \
  static_assert(true)

#define ACTIONS_EACH(method, ...)           \
  visit(#method, [&] { return method(); }); \
  __VA_OPT__(ACTIONS_AGAIN ACTIONS_PARENS(__VA_ARGS__))
#define ACTIONS_AGAIN() ACTIONS_EACH
#define ACTIONS_PARENS ()
// Each scan of the preprocessor unfolds one more method.
#define ACTIONS_EXPAND(...) ACTIONS_SCAN(ACTIONS_SCAN(ACTIONS_SCAN(ACTIONS_SCAN(ACTIONS_SCAN(ACTIONS_SCAN(__VA_ARGS__))))))
#define ACTIONS_SCAN(...) ACTIONS_ONCE(ACTIONS_ONCE(ACTIONS_ONCE(ACTIONS_ONCE(__VA_ARGS__))))
#define ACTIONS_ONCE(...) __VA_ARGS__
