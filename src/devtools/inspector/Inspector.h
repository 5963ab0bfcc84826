#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Json.h"

class ScrollList;
class TextInput;

// The one window of all tools: the FIELDS of their components as JSON text, which follows the values and can be edited; a button for each
// of their ACTIONS; and the latest lines of the log. It outlives scenes, and forgets components that are gone.
class Inspector : public Component {
 public:
  static inline Ref<Inspector> Instance;

  Ref<Object> window;
  Ref<ScrollList> list;

  // What only a tool's author needs to see (ranges, paths, points) is drawn while this holds.
  static bool IsOpen() { return Instance && Instance->window->IsActiveInHierarchy(); }

  // Under the name of its class, unless there are several of a kind.
  template <std::derived_from<Component> T>
  T& Show(T& component, std::string name = NameOf(typeid(T)));

  // Paths are "Component.member". These throw std::invalid_argument when there is no such member.
  std::string Get(std::string_view path) const;
  // A text that does not fit the field is logged as an error and changes nothing.
  void Set(std::string_view path, const std::string& text);
  void Press(std::string_view path);

  void OnCreate() override { Instance = this; }
  void OnLateUpdate() override;

 private:
  struct Field {
    std::string name;
    std::function<std::string()> read;
    // Answers what was wrong.
    std::function<std::vector<std::string>(const std::string&)> write;
    Ref<TextInput> input;
  };
  struct Action {
    std::string name;
    std::function<void()> run;
  };
  struct Section {
    std::string name;
    Ref<Component> component;
    std::vector<Field> fields;
    std::vector<Action> actions;
    Ref<Object> card;
  };

  static std::string TextOf(Json json);
  static std::string NameOf(const std::type_info& type);
  template <class T>
  static Field FieldOf(std::string_view name, T& value);
  void AddSection(Section section);
  template <class Member>
  const Member& Find(std::string_view path, std::vector<Member> Section::* members) const;

  std::vector<Section> sections_;
};

Inspector& AddInspector(Object& parent, const std::string& title);

template <class T>
Inspector::Field Inspector::FieldOf(std::string_view name, T& value) {
  const auto read = [&value]() -> std::string {
    if constexpr (NamedEnum<T> || std::is_arithmetic_v<T> || std::same_as<T, std::string>) {
      return fmt::format("{}", value);
    } else {
      return TextOf(ToJson(value));
    }
  };
  const auto write = [&value](const std::string& text) -> std::vector<std::string> {
    // Names and texts need no quotes.
    Json json = Json::parse(text, nullptr, false);
    if (json.is_discarded() || std::same_as<T, std::string>) json = text;
    T changed = value;
    std::vector<std::string> problems = FromJson(json, changed);
    if (problems.empty()) value = std::move(changed);
    return problems;
  };
  return {std::string(name), read, write};
}

template <std::derived_from<Component> T>
T& Inspector::Show(T& component, std::string name) {
  Section section{std::move(name), &component};
  if constexpr (json_detail::Record<T>) {
    component.VisitFields(
        [&](std::string_view names, auto&... values) { (section.fields.push_back(FieldOf(json_detail::TakeName(names), values)), ...); });
  }
  const auto addAction = [&](const char* action, auto call) {
    if constexpr (std::same_as<decltype(call()), Routine>) {
      section.actions.push_back({action, [&component, call] { component.StartRoutine(call()); }});
    } else {
      section.actions.push_back({action, [call] { static_cast<void>(call()); }});
    }
  };
  if constexpr (requires { component.VisitActions(addAction); }) component.VisitActions(addAction);
  AddSection(std::move(section));
  return component;
}
