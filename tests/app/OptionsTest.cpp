/*
 * Checks that an unknown option is refused with a message ending in the nearest known name, and
 * that a known one is stored.
 */
#include "app/Options.h"

#include "engine/base/Failure.h"
#include "engine/device/StartOptions.h"

#include <gmock/gmock.h>

namespace {

TEST(OptionsTest, NamesTheNearestWhereThereIsNone) {
    const std::pair<const char*, const char*> misspelt[] = {
        {"locate.prot=1", "locate.port?"}, {"signin.gogle=me", "signin.google?"}, {"Language=ko", "language?"}};
    for (const auto& [written, meant] : misspelt)
        try {
            app::SetOption(written);
            ADD_FAILURE() << written;
        } catch (const engine::Failure& failure) {
            EXPECT_THAT(failure.what(), testing::EndsWith(meant));
        }
    // Only the first = parts name from value; the one in ?id=5 belongs to the value.
    app::SetOption("page.help=https://example.com/?id=5");
    EXPECT_EQ(engine::StartOption("page.help"), "https://example.com/?id=5");
}

} // namespace
