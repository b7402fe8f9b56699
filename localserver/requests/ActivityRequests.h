#pragma once

#include "game/activities/OfficerProfile.h"
#include "localserver/requests/Requests.h"

/// Battle events of some days.
class ActivityRequests : public Requests {
public:
    /// One of the few battles against Doctor Ghost that the player has in some hours; since then they come back.
    void RecordAttackDrGhost(double coolingStartTime);
    void ReceiveDrGhostBox();

    // The officers of the enemy.
    void JoinColSato();
    void ResetColSato();
    void ReceiveColSatoStageReward(int stage);
    void JoinLtGenVictor();
    void ResetLtGenVictor();
    void ReceiveLtGenVictorStageReward(int stage);
    void ReceiveLtGenVictorBox();

private:
    int OpenPeriod(const OfficerProfile& officer) const;
    void Join(const OfficerProfile& officer);
    void Leave(const OfficerProfile& officer);
    void GiveStageReward(OfficerProfile& officer, int stage);
};
