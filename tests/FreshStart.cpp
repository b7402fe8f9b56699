#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <optional>

#include "engine/maths/Random.h"
#include "tests/game/TestFolders.h"

namespace {

/// Each test begins as on a new device whose clock shows UTC, and draws the same random numbers, alone as
/// after others.
class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        _folders.emplace();
        setenv("TZ", "UTC", true);
        tzset();
        engine::Random::Shared().Seed(1);
    }
    void OnTestEnd(const testing::TestInfo&) override { _folders.reset(); }

    std::optional<TestFolders> _folders;
};

const bool isListening = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new FreshStart);
    return true;
}();

}  // namespace
