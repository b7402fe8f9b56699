#pragma once

#include "game/config/ICfgData.h"

/// Single values that belong to no other table. All are 0 unless miscCfg.json says more. Times
/// are in seconds.
class MiscCfgData : public ICfgData {
public:
    // Diamonds for the last two slots of battle chests.
    int Slot5Price = 0;
    int Slot6Price = 0;
    /// Diamonds for each new level of the player.
    int UpgradeRwdDmd = 0;

    // Teams.
    int TeamBattleExpireTime = 0;
    int CheckOnlineInterval = 0;
    int DonationDuration = 0;         // after it a member may donate as much again
    int DonationRequestDuration = 0;  // between two requests of a member
    int NewTeamDonationLimit = 0;     // how long new members wait to donate, and to request
    int NewTeamRequestLimit = 0;
    int TeamBattleChangeInterval = 0;

    // Battles against others.
    int MaxRwdTimesEveryDay = 0;  // wins that bring gold
    int PvpWinRwdExp = 0;

    // What the free gift of a festival shows.
    int FreeFestivalGiftDiamond = 0;
    int FreeFestivalGiftGold = 0;

    /// How many of 60 points of reputation come back every two hours.
    int RecoveryReputationValue = 0;
    /// How many spare parts the player can keep.
    int EquipRepMaxVolume = 0;
    /// The chest that a boss of the base map leaves.
    int MapBossBoxId = 0;
    int FirstShareRwdDiamond = 0;
    int VideoAdReward = 0;
    /// Whether the player is offered diamonds for watching advertisements.
    bool FreeDiamondVisible = false;
    int ChangeNameDiamond = 0;

    // Of a chat message, in characters and lines.
    int ChatTextLimit = 0;
    int ChatTextLineLimit = 0;

    /// A faulty file is only logged; what cannot be read keeps its value.
    void LoadConfig() override;
};
