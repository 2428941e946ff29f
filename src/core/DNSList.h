#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A server's name, and the address text by which other servers speak of it.
struct DNS {
    std::string Domain;
    std::string Address;
};

/// The known servers. A search gives the first match, or an entry with empty texts.
struct DNSList {
    std::vector<DNS> DNS_LIST;

    DNS GetDNS_Search_By_Address(std::string_view address) const;
    DNS GetDNS_Search_By_Domain(std::string_view domain) const;
    /// The entries of {"lists": [{"Domain": ..., "Address": ...}]}; none for an empty text. Throws on anything else.
    static std::vector<DNS> FromJsonString(std::string_view json);
};
