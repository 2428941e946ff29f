/*
 * Finds servers by scanning the list for an exact match in one field, and reads such a list from
 * JSON.
 */
#include "core/DNSList.h"

#include "engine/base/Json.h"

#include <nlohmann/json.hpp>

namespace {

// The member pointer picks the field to compare, so both searches share this loop.
DNS FindEntry(const std::vector<DNS>& entries, std::string DNS::*field, std::string_view value) {
    for (const DNS& entry : entries)
        if (entry.*field == value)
            return entry;
    return {};
}

} // namespace

DNS DNSList::GetDNS_Search_By_Address(std::string_view address) const {
    return FindEntry(DNS_LIST, &DNS::Address, address);
}

DNS DNSList::GetDNS_Search_By_Domain(std::string_view domain) const {
    return FindEntry(DNS_LIST, &DNS::Domain, domain);
}

std::vector<DNS> DNSList::FromJsonString(std::string_view json) {
    std::vector<DNS> entries;
    if (json.empty())
        return entries;
    const engine::Json file = engine::ParseJson(json);
    // A missing "lists" throws, while an entry without one of its keys gets an empty text.
    for (const engine::Json& entry : file.at("lists"))
        entries.push_back({entry.value("Domain", ""), entry.value("Address", "")});
    return entries;
}
