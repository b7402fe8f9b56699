#pragma once

#include "game/config/ICfgData.h"

/// Single values that belong to no other table. They are 0 unless miscCfg.json sets them. Times are in
/// seconds.
class MiscCfgData : public ICfgData {
public:
    // Diamonds for the last two slots of won chests.
    int Slot5Price = 0;
    int Slot6Price = 0;
    /// Diamonds for each new level of the player.
    int UpgradeRwdDmd = 0;

    // Values for teams.
    int TeamBattleExpireTime = 0;
    int CheckOnlineInterval = 0;
    int DonationDuration = 0;         // after this time a member may donate as much again
    int DonationRequestDuration = 0;  // time between two requests of a member
    int NewTeamDonationLimit = 0;     // how long new members have to wait before they can donate or request
    int NewTeamRequestLimit = 0;
    int TeamBattleChangeInterval = 0;

    // Values for battles against others.
    int MaxRwdTimesEveryDay = 0;  // victories for which gold is paid
    int PvpWinRwdExp = 0;

    // The content that is shown for a festival's free gift.
    int FreeFestivalGiftDiamond = 0;
    int FreeFestivalGiftGold = 0;

    /// How many points of reputation players get back every two hours.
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

    /// Reads the file. A mistake in it is only logged, and unreadable values keep their defaults.
    void LoadConfig() override;
};
