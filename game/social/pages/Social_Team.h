#pragma once

#include "engine/scene/Routine.h"
#include "game/chat/pages/Social_Chat.h"
#include "game/social/pages/GiftModel.h"
#include "game/social/pages/TeamChestModel.h"

/// The chat of the player's team, with what its members do for each other.
class Social_Team : public Social_Chat {
public:
    enum BattleState { NoBattle, Waiting, OnTheWay, Full };

    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::Property<engine::Text> TeamName;
    UIBinding::IntProperty TeamMedal;
    /// How many members are here.
    UIBinding::Property<engine::Text> OnlineStatus;
    /// How many players wait for his answer whether they may join, or "10+"; empty when nobody does.
    UIBinding::Property<engine::Text> JoinRequests;
    /// How far the room of the player's friendly battle is: a BattleState.
    UIBinding::IntProperty FriendlyBattleState;
    /// Whether he may ask for blueprints, and the button's text: the time until then.
    UIBinding::BoolProperty CanRequestDonation;
    UIBinding::Property<engine::Text> DonationButtonText;
    /// How many requests that he can fulfil lie above and below the visible part of the chat.
    UIBinding::IntProperty TopOneClickNum;
    UIBinding::IntProperty BottomOneClickNum;

    engine::Ref<GiftModel> Gift = engine::Make<GiftModel>();  // the newest one
    engine::Ref<TeamChestModel> TeamChest = engine::Make<TeamChestModel>();

    void OnTapMyTeam();
    void OnTapDonateRequest();
    void OnTapJoinRequest();
    /// Invites the team to a battle, or takes the invitation back.
    void OnTapFriendlyBattle();
    // These show the next request above or below.
    void TopOneClickDirect();
    void BottomOneClickDirect();

    void Update() override;

protected:
    void OnCreate() override;
    void OnBringIn() override;
    bool SendMsg(const engine::Text& text) override;
    void UpdateRealyMsg() override;

private:
    engine::Routine Watch();
    void UpdatePerSec();
    void UpdateTeamInfo();
    void UpdateTeamGift();
    void UpdateDonationButton();
    void UpdateOnlineState(int count);
    void CheckOnline();
    void CountRequests();
    void OnListScroll(engine::Vector2 position);
    void ShowDonationBubble(engine::Vector3 position);

    int _lastOnlineCount = 1;
    double _lastCheckOnlineTime = -1e9;
};
