#pragma once

#include "game/chests/slots/ChestPreview.h"
#include "game/ui/pages/AbstractPage.h"

struct BattleChest;

/// Shows what a won chest contains, and the ways to open it: after some time, or now for diamonds or keys.
/// The page closes when that time is over.
class PopPage_UnlockChest : public AbstractPage {
public:
    struct Params {
        engine::Text slotId = "";
    };

    engine::Text slotId;

    UIBinding::IntProperty ChestState;  // a BattleChestState
    UIBinding::Property<engine::Text> ChestName;
    UIBinding::Property<engine::Text> ChestIcon;
    UIBinding::Property<engine::Text> LeagueStr;

    UIBinding::Property<engine::Text> GoldStr;
    UIBinding::Property<engine::Text> ChipStr;
    UIBinding::Property<engine::Text> BpStr;
    UIBinding::Collection<LeastBpItem> LeastList;
    UIBinding::BoolProperty LeastShow;

    UIBinding::Property<engine::Text> UnlockTime;
    UIBinding::Property<engine::Text> LeftTime;
    // Whether another chest is being unlocked, for which this one has to wait.
    UIBinding::BoolProperty AnyCountdown;
    UIBinding::IntProperty AdvancePrice;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::BoolProperty IsVipPrice;  // until the chest is being unlocked
    UIBinding::Property<engine::Text> KeyVal;
    UIBinding::BoolProperty KeyEnough;

    void OnTapUnlock();
    void OnTapOpen();
    void OnTapOpenByKey();
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override { Param.Clear(); }

private:
    const BattleChest* Chest() const;
    bool IsAsking() const;
    void Describe(const BattleChest& chest);
    void ShowPrices(const BattleChest& chest);
    engine::Routine CountDown();
    void RefreshPerSec();
};
