#pragma once

#include <vector>

#include "engine/core/Text.h"
#include "game/common/Singleton.h"
#include "game/config/PlaneCategory.h"

/// Counts what waits for the player behind the hangar's buttons. Hint marks ask it.
class MainUIHintMgr : public Singleton<MainUIHintMgr> {
public:
    /// The planes of this category that the player could buy and has not looked at; only for C, B, A and S.
    std::vector<engine::Text> GetNewPlanes(PlaneCategory category) const;

    // For the laboratory

    bool CurPlaneTechCanUpdate(const engine::Text& planeCode) const;
    /// How many of the player's planes have the blueprints for their next level.
    int GetBpHintNum() const;
    bool LabHint(const engine::Text& planeCode) const {
        return LabCreateHint(planeCode) || LabInstallHint(planeCode) > 0;
    }
    /// How many empty places of the plane the player could fill.
    int LabInstallHint(const engine::Text& planeCode) const;
    bool LabCreateHint(const engine::Text& planeCode) const;
    bool UnlockLabHint() const;

    // For other buttons

    /// How many enemy bases the player has never attacked.
    int GetMapBuildingNewFreshNum() const;
    /// How many kinds of battles against others are open that the player has never looked at.
    int GetPvpHintNum() const;
    /// How much is new in the player's team: messages, players who ask to join, gifts and the chest. 1 until
    /// he has looked at the page of teams for the first time.
    int CheckChatRoomHint() const;
    bool LegendMedalHint() const;
    /// Whether the player has not taken the reward of his team's season.
    bool LeaderboardHint() const;
    bool HasNewWeaponOnSaleMsg() const;
    bool QuestionnaireHint() const;
    bool MonthlyHint() const;
    bool IAPPackHint() const;           // for scripts
    void SetIAPPackHint(bool isShown);  // for scripts
};
