/*
 * Writes an id in base 32 with the highest digit first: 40 is 1 * 32 + 8 and becomes "3A". An id
 * of 0 gives an empty text.
 */
#include "localserver/player/Tag.h"

using namespace engine;

Text TagOf(int id) {
    constexpr std::string_view Letters = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";  // none looks like another
    // Moves rivals behind the players' numbers: -5 is written as 1000000005.
    constexpr int AfterPlayers = 1'000'000'000;
    std::string tag;
    for (int rest = id < 0 ? AfterPlayers - id : id; rest > 0; rest /= Letters.size())
        tag.insert(tag.begin(), Letters[rest % Letters.size()]);
    return tag;
}
