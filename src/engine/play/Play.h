#pragma once

#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

// Thrown by a command to fail the play at its line.
struct PlayFailure : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// A short text that uses the game as a person does, one command to a line, "#" for comments. A THING is the name of a widget or collider
// or a text, in quotes if it has spaces; "*" stands for any letters, and "Window/Close" is a "Close" somewhere below a "Window". Only
// what is on the screen counts, and taps go through the same input as the player's: a covered button cannot be tapped.
//
//   tap THING                        waits until it can be reached; also: tap X Y (design pixels)
//   drag THING DX DY                 also: drag X Y DX DY
//   scroll THING NOTCHES
//   key back                         back, enter, backspace, tab, space, left, right, up, down, or a small letter
//   type "Acorn Keep"
//   wait SECONDS
//   wait for THING [within SECONDS]  also: wait for no THING. The limit is 10 seconds unless given; tap and drag take one too.
//   expect THING                     at once; also: expect no THING
//   wait for log TEXT                a line with this in it, logged after the line that was last waited for; takes a limit too
//   wait for file NAME [TEXT]        in the data folder, with this in it; its name may hold "*"; takes a limit too
//   expect error TEXT                from here on, errors with this in them do not fail the play; it fails if none comes
//   picture NAME                     NAME.png in the folder for pictures, if there is one; fails on a blemish (see Blemishes.h)
//   screen WIDTH HEIGHT
//
// An error in the log fails the play too.
class Play {
 public:
  using Arguments = std::vector<std::string>;
  using Command = std::function<void(Play& play, const Arguments& arguments)>;

  // Without a folder, no pictures are made.
  explicit Play(std::filesystem::path pictureFolder = {});

  // Lets 1/60 s pass. A play that is watched steps the window instead.
  std::function<void()> tick;

  // For the game's own words: "coins 500".
  void AddCommand(std::string word, Command command) { commands_[std::move(word)] = std::move(command); }

  // These return what went wrong, with file and line; nothing, if all went well.
  [[nodiscard]] std::optional<std::string> RunFile(const std::filesystem::path& file);
  [[nodiscard]] std::optional<std::string> Run(const std::string& script, const std::string& name = "play");

  // --- For commands

  void Wait(float seconds);
  // Tells whether the condition came true in time.
  bool TryUntil(const std::function<bool()>& condition, float seconds);
  // Fails with `failure` when the time is up.
  void WaitUntil(const std::function<bool()>& condition, float seconds, const std::string& failure);
  static float Number(const std::string& word);
  // Takes "within SECONDS" off the end of a command's words.
  static float TakeLimit(Arguments& words);

  // How many of the logged errors the play had announced.
  int ExpectedErrorCount() const { return expectedErrorCount_; }

 private:
  void WaitCommand(Arguments words);
  void WaitForLog(const std::string& text, float limit);
  void Hear(bool isError, std::string_view text);
  void FailOnLoggedError() const;

  std::filesystem::path pictureFolder_;
  std::map<std::string, Command> commands_;
  std::optional<std::string> loggedError_;
  std::deque<std::string> unreadLog_;
  // With whether it has come.
  std::map<std::string, bool> expectedErrors_;
  int expectedErrorCount_ = 0;
};
