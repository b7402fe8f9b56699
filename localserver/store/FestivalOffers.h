#pragma once

#include "localserver/player/Player.h"

struct FestivalGift;

/// What a festival gives the player in the store. Times are seconds since 1970-01-01 UTC.
class FestivalOffers {
public:
    FestivalOffers(Player& player, double now) : _player(player), _now(now) {}

    /// The diamonds that come on top of this pack. He gets them once in each festival.
    int TakeDiamonds(int pack);
    /// The gold that comes on top of this pack.
    int Gold(int pack) const;
    /// Notes that he has bought one of the festival's gifts, by its place among these products.
    void NoteGift(int product);
    /// Gives him the festival's free gift; an error when he has had it, or when there is none now.
    void GiveFreeGift(int festival);

private:
    /// The festival whose gifts he can have now, or none.
    const FestivalGift* Gifts() const;
    double TimeAtServer() const;

    Player& _player;
    double _now;
};
