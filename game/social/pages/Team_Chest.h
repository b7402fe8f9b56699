#pragma once

#include "engine/ui/ScrollView.h"
#include "game/social/pages/TeamChestMemberItem.h"
#include "game/social/pages/TeamChestModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// The team's weekly chest, and what each member has done for it.
class Team_Chest : public AbstractPage {
public:
    UIBinding::BoolProperty InTeam;
    engine::Ref<TeamChestModel> TeamChest = engine::Make<TeamChestModel>();
    UIBinding::Property<engine::Text> TeamChestTotalStarStr;
    UIBinding::Property<engine::Text> PvpTeamChestLimitHint;  // how many kills count in a day
    UIBinding::Collection<TeamChestMemberItem> JoinList;      // the best first
    UIBinding::Collection<TeamChestMemberItem> IdleList;      // who joined the team too late for this week
    UIBinding::IntProperty IdleMemberCnt;

    engine::Ref<engine::ScrollView> scroll;

    /// Opens the chest if the player can have it.
    void OnTapTeamChest();

protected:
    void OnBringIn() override;

private:
    engine::Routine UpdateTeamChest();
    void ShowKills();
    void OnTeamChanged();
    engine::Routine UpdateMemberList();
};
