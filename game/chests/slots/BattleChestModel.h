#pragma once

#include "game/ui/binding/ItemContext.h"

/// A slot on the page of the won chests. A tap does the next step: unlock, open or buy.
class BattleChestModel : public UIBinding::ItemContext {
public:
    enum State { NotOwned = -1, Vacant, Got, Timing, Ready };

    engine::Text slotId;

    UIBinding::BoolProperty Own;
    UIBinding::IntProperty ChestState;  // a State
    UIBinding::Property<engine::Text> BgIcon;
    UIBinding::Property<engine::Text> ChestIcon;
    UIBinding::Property<engine::Text> LeagueStr;
    UIBinding::Property<engine::Text> LeftTime;
    // The diamonds for the slot, and for opening its chest now.
    UIBinding::IntProperty SlotPrice;
    UIBinding::IntProperty AdvancePrice;
    UIBinding::BoolProperty MoneyEnough;
    // Whether another chest is being unlocked, for which this one has to wait.
    UIBinding::BoolProperty AnyCountdown;
    UIBinding::BoolProperty AnimEnable;  // whether the chest's arrival is shown

    /// The first slot is 0.
    void Show(int index);
    /// Runs every second.
    void RefreshPerSec();

    void Click() override;
    void OnTapPurchaseSlot();

private:
    void ShowState(State state);
    void Pay();
    void OnPaid();
};
