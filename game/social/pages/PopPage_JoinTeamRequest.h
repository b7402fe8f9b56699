#pragma once

#include "game/social/PendingData.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Somebody who asks to join.
class TeamJoinRequestModel : public UIBinding::ItemContext {
public:
    int id = 0;

    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::Property<engine::Text> Avatar;
    UIBinding::IntProperty Medal;
    UIBinding::Property<engine::Text> LeagueIcon;
    UIBinding::BoolProperty CanProcess;

    void Show(const PendingData& request, bool canProcess);
    void OnTapInfo();
    void OnTapAllow() { Answer(true); }
    void OnTapRefuse() { Answer(false); }

private:
    void Answer(bool isAllowed);
};

/// Shows the members who asks to join their team. The commander and his deputies decide.
class PopPage_JoinTeamRequest : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> MemberStr;
    UIBinding::Collection<TeamJoinRequestModel> RequestList;  // the newest first
    UIBinding::BoolProperty HasRequest;

    void Refresh();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;
};
