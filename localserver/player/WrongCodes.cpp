/*
 * Counts wrong codes by id and makes an id wait after five of them within one pause. AreTooMany
 * only looks, so whoever checks a code has to report each wrong one with Count.
 */
#include "localserver/player/WrongCodes.h"

#include <map>

#include "engine/core/FindOr.h"
#include "engine/core/PerRun.h"
#include "localserver/Now.h"

using namespace engine;

namespace {

constexpr int Most = 5;
constexpr double Pause = 600;  // in seconds, from the first wrong code on

struct Tries {
    double since = 0;
    int count = 0;
};
PerRun<std::map<Text, Tries>> guessers;

bool AreForgotten(const Tries& tries) { return Now() >= tries.since + Pause; }

}  // namespace

bool WrongCodes::AreTooMany(const Text& id) {
    // An id without any wrong code has a count of 0 and needn't wait.
    const Tries tries = FindOr(*guessers, id, Tries());
    return tries.count >= Most && !AreForgotten(tries);
}

void WrongCodes::Count(const Text& id) {
    Tries& tries = (*guessers)[id];
    // Later wrong codes don't move the start: if the fifth comes 100 seconds after the first, 500
    // seconds of waiting are left.
    if (AreForgotten(tries)) tries = {.since = Now()};
    ++tries.count;
}
