#include <gtest/gtest.h>

#include "engine/maths/Random.h"

namespace {

/// Every test draws the same random numbers each time, and alone as after others.
class SameChances : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override { engine::Random::Shared().Seed(1); }
};

const bool isListening = [] {
    testing::UnitTest::GetInstance()->listeners().Append(new SameChances);
    return true;
}();

}  // namespace
