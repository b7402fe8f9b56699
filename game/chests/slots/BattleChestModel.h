#pragma once

#include "game/ui/binding/ItemContext.h"

/// A slot for a won chest on the page that shows them all. A tap on it does what comes next.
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
    // In diamonds: for the slot, and for what is in it before its time.
    UIBinding::IntProperty SlotPrice;
    UIBinding::IntProperty AdvancePrice;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::BoolProperty AnyCountdown;  // one at a time: this one has to wait
    UIBinding::BoolProperty AnimEnable;    // its chest arrives

    /// Slots count from 0.
    void Show(int index);
    /// Some time has gone by.
    void RefreshPerSec();

    void Click() override;
    void OnTapPurchaseSlot();

private:
    void ShowState(State state);
    void Pay();
    void OnPaid();
};
