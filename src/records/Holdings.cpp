/*
 * Turns the avatar, party and guild records into JSON by running their Wire methods with a visitor
 * that appends every field it is given. Tell picks the form by type: text, number, list or nested
 * record.
 */
#include "records/Holdings.h"

#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_PARTY_INFO.h"

#include <nlohmann/json.hpp>

namespace {

using engine::Json;

/// Visits a record's fields and lists them.
struct WireLister {
    Json list = Json::array();

    // The size and switch arguments are ignored, so a field is listed even when its switch is
    // closed.
    template <class T, class... How> void operator()(const T& field, const How&...) { list.push_back(Tell(field)); }
    template <class T, class... How> void Local(const T& field, const How&...) { list.push_back(Tell(field)); }

    static Json Tell(const std::string& text) { return text; }
    template <wire::Number T> static Json Tell(const T& number) { return number; }
    template <class T> static Json Tell(const engine::Array<T>& items) {
        Json list = Json::array();
        for (const T& item : items)
            list.push_back(Tell(item));
        return list;
    }
    // A record inside a record gets a lister of its own, so it becomes a nested list and its
    // fields do not mix with the outer ones.
    template <class T> static Json Tell(const T& record) {
        WireLister fields;
        T::Wire(fields, record);
        // Without the move the list would be copied, as a member of a local object is not moved
        // implicitly on return.
        return std::move(fields.list);
    }
};

} // namespace

Json TellHoldings(const G_AVATAR_INFO& avatar, const G_PARTY_INFO& party, const G_GUILD_INFO& guild) {
    return {
        {"avatar", WireLister::Tell(avatar)}, {"party", WireLister::Tell(party)}, {"guild", WireLister::Tell(guild)}};
}
