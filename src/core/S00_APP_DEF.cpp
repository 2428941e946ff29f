/*
 * Decides which server the program looks up first, from values set at run time or else from the
 * start options, and reads the list of DNS entries. The name and the default address are found
 * separately, and GetIPAddress then makes one address of them.
 */
#include "core/S00_APP_DEF.h"

#include "engine/base/Log.h"
#include "engine/content/Resources.h"
#include "engine/content/TextAsset.h"
#include "engine/device/StartOptions.h"

using namespace engine;

std::string S00_APP_DEF::mLOCATE_DOMAIN() {
    // With only an address chosen this returns an empty name, and so GetIPAddress parses that
    // address instead of resolving the name from the start options.
    const bool chosen = !mLocateDomain.empty() || !mIPAddress.empty(); // even if only by an address
    return chosen ? mLocateDomain : StartOption("locate.name");
}

std::string S00_APP_DEF::DefaultLocateAddress() {
    return mIPAddress.empty() ? StartOption("locate.address") : mIPAddress;
}

std::string S00_APP_DEF::mLOCATE_ADDRESS() {
    const std::optional<IPAddress> address = GetIPAddress(mLOCATE_DOMAIN(), DefaultLocateAddress());
    return address ? address->Text() : "";
}

int32_t S00_APP_DEF::mLOCATE_PORT() {
    return StartOption("locate.port", 50001);
}

bool S00_APP_DEF::SOCIAL_LOGIN_CHECK() {
    return StartOption("signin.social", "true") == "true";
}

std::string S00_APP_DEF::PlatformPassword() {
    return StartOption("signin.password");
}

bool S00_APP_DEF::ReadDNSConfig() {
    // Emptied first, so that a missing file leaves no entries of an earlier read.
    DNSList.DNS_LIST.clear();
    const Ref<TextAsset> file = Resources().Load<TextAsset>("DNS");
    if (!file) {
        Log("DNS File Dose not Exist, Read File Fail, FilePath : DNS");
        return false;
    }
    // The leading colons name the type, which the member DNSList hides here.
    DNSList.DNS_LIST = ::DNSList::FromJsonString(file->Text());
    return true;
}

std::optional<IPAddress> S00_APP_DEF::GetIPAddress(const std::string& domain, const std::string& defaultIPAddress) {
    // Without a default address there is no result, even if a domain is given.
    if (defaultIPAddress.empty())
        return {};
    // A domain takes precedence; the default address is then not parsed.
    return domain.empty() ? IPAddress::Parse(defaultIPAddress) : IPAddress::Resolve(domain);
}

void S00_APP_DEF::GetINSPECTIONAddress(std::string& domain, std::string& defaultIPAddress) {
    // The kind is the first part of both option names, as in "review.name" and "review.address".
    const std::string kind = CDN_LIVE_ADDRESS_CHECK ? "review" : "test";
    domain = StartOption(kind + ".name");
    defaultIPAddress = StartOption(kind + ".address");
}
