/*
 * Checks that asking for an optional argument the command left out throws a failure naming it by
 * its placeholder.
 */
#include "app/Arguments.h"

#include "engine/base/Failure.h"

#include <gtest/gtest.h>

TEST(ArgumentsTest, WhatACommandNeedsAfterAllIsNamed) {
    const app::Arguments with("adds|leaves [WHAT]", "adds");
    EXPECT_EQ(with.Choice(0), 0u);
    try {
        with.Number(1);
        FAIL();
    } catch (const engine::Failure& failure) {
        EXPECT_STREQ(failure.what(), "WHAT is missing");
    }
}
