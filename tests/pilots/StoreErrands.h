#pragma once

#include "game/store/MarketRecItem.h"
#include "tests/pilots/Diary.h"
#include "tests/pilots/Newcomer.h"

/// Does what a player would do in the store: he takes what is free, and buys blueprints for his planes. Who
/// has saved many diamonds becomes a VIP, and spends them on better weapons and on chests; gold that he
/// doesn't need goes into portraits. One who pays also buys the pack for newcomers, the monthly card and what
/// festivals bring, except for the largest gift. His diamonds become gold for his next plane, and blueprints.
class StoreErrands {
public:
    StoreErrands(Newcomer& player, Diary& diary, bool pays) : _player(player), _diary(diary), _pays(pays) {}
    void Run();

    /// What he has paid until now, in dollars.
    static double Paid();

private:
    void VisitMarket();
    static bool Wants(const MarketRecItem& offer);
    void BecomeVip();
    void BuyChest();
    void BuyPortrait();
    void Buy(const MarketRecItem& offer, ptrdiff_t place);
    void UseMonthlyCard();
    void BuyGoldForNextPlane();
    void VisitOffers();
    void BuyBlueprints();
    void Pay(std::string_view cards, int card);

    Newcomer& _player;
    Diary& _diary;
    bool _pays;
};
