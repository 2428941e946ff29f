#pragma once

#include <iosfwd>
#include <string>
#include <string_view>

namespace app {

/// Plays by one written command, as `client --control` does, and gives one line of JSON: "ok", and with
/// it what was asked for, or the "error". Whatever the line holds, nothing is thrown.
///
/// Frames of 1/30 s pass only in here: those that a command asks for, and those in which its touches
/// and keys are noticed. A PATH is object names from the scene's root joined by '/', with "**" for any
/// names between; a word with blanks stands in quotes. Places are pixels from the bottom left.
std::string Answer(std::string_view command);

/// How each command is written, in lines.
std::string DescribeCommands();

/// Answers each line until the input or the program ends. Lines that start with '#' are remarks.
void PlayByScript(std::istream& commands, std::ostream& answers);

} // namespace app
