#pragma once

#include "game/config/GameMode.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Where the player chooses how he wants to fight against others: alone, in pairs, or in teams of four.
class PopPage_ChoosePvp : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Msg;
    UIBinding::Property<engine::Text> Area;  // the battlefield's name for his plane
    UIBinding::Property<engine::Text> BtnSprite_2v2;
    UIBinding::Property<engine::Text> BtnSprite_4v4;
    // Why a battle is not open yet; empty for those that are.
    UIBinding::Property<engine::Text> LockedHint_2v2;
    UIBinding::Property<engine::Text> LockedHint_4v4;

    // What a victory over an equal opponent brings, besides a chest. Gold is paid only so often in a day, and
    // is 0 after that.
    UIBinding::IntProperty VictoryGold;
    UIBinding::IntProperty VictoryMedals;
    UIBinding::IntProperty VictoryExp;

    /// Says on a page of its own from which level battles against others are open.
    static void ExplainLock(int level, const char* hint);

    // These start a battle, or explain why it is locked.
    void OnTap1v1();
    void OnTap2v2();
    void OnTap4v4();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override { Refresh(); }

private:
    void Refresh();
    void ShowReward();
    static engine::Text GetPvpIntro();
    void Choose(GameMode pvpMode, bool isOpen, int level, const char* hint);
    static void EnterPvpGame(GameMode pvpMode);
};
