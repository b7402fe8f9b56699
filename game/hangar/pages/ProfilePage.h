#pragma once

#include "engine/ui/Rectangle.h"
#include "game/ui/binding/NumberCount.h"
#include "game/ui/pages/AbstractPage.h"

/// Base of full-screen pages that show who plays, and his money.
class ProfilePage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Avatar;
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::IntProperty Level;
    UIBinding::FloatProperty ExpProgress;
    UIBinding::IntProperty Gold;
    UIBinding::IntProperty Diamond;
    UIBinding::IntProperty VSPoint;  // the player's medals from battles against others
    UIBinding::Property<engine::Text> LeagueIcon;
    UIBinding::BoolProperty LeagueVisible;
    UIBinding::BoolProperty TaskVisible;
    UIBinding::BoolProperty IsVip;

    // The elements beside which the explaining bubbles appear.
    engine::Ref<engine::Rectangle> levelTran;
    engine::Ref<engine::Rectangle> goldTran;
    engine::Ref<engine::Rectangle> diamondTran;
    engine::Ref<engine::Rectangle> medalTran;

    /// Opens the player's profile, with his medals if there is a new one.
    void ShowProfilePage();
    void OnTapTask();
    /// Opens the activities and bulletins.
    void OnTapOA();
    void OnTapSetting();
    void OnTapTipExp() { ShowTip("Level", "TapTipExp", levelTran); }
    void OnTapTipGold() { ShowTip("Gold", "TapTipGold", goldTran); }
    void OnTapTipDiamond() { ShowTip("Diamond", "TapTipDiamond", diamondTran); }
    void OnTapTipMedal() { ShowTip("Medal", "TapTipMedal", medalTran); }
    void ClickChest();
    // These open the store inside this page.
    void ShowMarketGoldPage();
    void ShowMarketDiamondPage();

protected:
    void OnBringIn() override;

private:
    void ShowPlayer();
    void ShowMembership();
    void RefreshProfile();
    void CountTo(int owned, UIBinding::IntProperty& shown, NumberCount& count, engine::Rectangle* counter);
    static void ShowTip(const char* title, const char* message, engine::Rectangle* beside);

    NumberCount _goldCount;
    NumberCount _diamondCount;
};
