#pragma once

#include "game/chat/pages/MsgItem.h"

/// A team-mate's request for blueprints in the team's chat. The player can give some.
class TeamDonationRequestItem : public TextMsgItem {
public:
    /// How many blueprints of the plane he has himself, and needs.
    UIBinding::Property<engine::Text> BlueprintCount;
    /// Whether he has given enough today, and how long he has to wait.
    UIBinding::BoolProperty NeedCoolDown;
    UIBinding::Property<engine::Text> DonationCoolingTime;
    /// What the request has brought so far.
    UIBinding::FloatProperty Progress;
    UIBinding::Property<engine::Text> ProgressText;
    UIBinding::BoolProperty CanDonation;
    UIBinding::Property<engine::Text> PlaneIcon;
    UIBinding::Property<engine::Text> DonationMsg;

    void Update() override;

    void OnTapDonation();
    /// Shows how much he may still give today.
    void OnTapInfo() const;

protected:
    void SetUp(const TextMessage& message) override;

private:
    void Refresh();
    void SetReceiveNum(int count);
    void ExplainRefusal() const;

    double _lastUpdateTime = 0;
    int _reason = 0;  // why he can't give any; see IDonationProfile::CanDonation
    int _userId = 0;
    int64_t _requestTime = 0;
    engine::Text _planeCode = "";
    int _limitNuml = 0;
    int _receiveNum = 0;
};
