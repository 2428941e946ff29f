#pragma once

#include <cstdint>
#include <string>

struct MAILBOX_FACTOR;

/// The mailbox belongs to the account; each mail is for one of its characters, and for a time only.
namespace UtilitySetting {

/// Whole seconds until a mail ends that is for the current character; 0 for any other, and for an empty place.
int32_t SecondsLeftOfMyMail(const MAILBOX_FACTOR& mail);
/// What a mail is about: its sender's tag tells, and for prizes the title tells the places.
std::string MailTitle(const std::string& title, const std::string& sender);

} // namespace UtilitySetting
