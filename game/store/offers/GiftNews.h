#pragma once

/// Knows which offers of the store's second tab the player has not looked at. His device notes the ids of
/// those that he has seen.
class GiftNews {
public:
    static bool HasAny();
    static void MarkSeen();
};
