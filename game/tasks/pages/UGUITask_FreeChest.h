#pragma once

#include "game/chests/FreeChestProfile.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/binding/Property.h"
#include "game/ui/binding/UGUIMonoContext.h"

/// One of the day's free gifts.
class UGUIFreeChestItem : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> ScoreTxt;
    UIBinding::Property<engine::Text> Label;
    UIBinding::Property<engine::Text> RewardIcon;
    UIBinding::Property<engine::Text> RewardAmount;
    UIBinding::IntProperty StateIdx;  // 1: can be received, 2: received, 3: not available yet
    UIBinding::ColorProperty BgColor;

    // The places where the animations of the reward and the points begin.
    UIBinding::Vector3Property Pos_L;
    UIBinding::Vector3Property Pos_R;

    void Refresh(int id);
    void RefreshPerSecondIfNeed();
    void OnTapReceive();

private:
    int giftIndex = 0;
    FreeChestState curChestState = FreeChestState::Idle;
    engine::Text tempStr = "-";
};

/// The card of the free gifts. When the player has received all, it shows when the next ones come.
class UGUITask_FreeChest : public UGUIMonoContext {
public:
    UIBinding::Collection<UGUIFreeChestItem> ChestItems;
    UIBinding::Property<engine::Text> Title;
    UIBinding::BoolProperty IsCountDown;
    UIBinding::Property<engine::Text> TimingStr;

    void RefreshUIFreeChestItemGroup();
    void RefreshPerSec();

private:
    void ShowTimeToTomorrow();
};
