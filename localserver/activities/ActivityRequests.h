#pragma once

#include "game/activities/OfficerProfile.h"
#include "localserver/Requests.h"

/// Requests of battle events that are open on certain days.
class ActivityRequests : public Requests {
public:
    /// Uses one of the few battles against Doctor Ghost. The game also sends from when on used ones become
    /// available again, but the server knows that itself.
    void RecordAttackDrGhost(double);
    void ReceiveDrGhostBox();

    // Events against officers of the enemy.
    void JoinColSato();
    void ResetColSato();
    void ReceiveColSatoStageReward(int stage);
    void JoinLtGenVictor();
    void ResetLtGenVictor();
    void ReceiveLtGenVictorStageReward(int stage);
    void ReceiveLtGenVictorBox();

    // Events that cost an entry fee, by their names: the challenges and the weekly cups.
    void JoinLTAct(engine::Text event);
    void ReceiveLTActStageReward(engine::Text event, int stage);
    void ReceiveLTActBoxReward(engine::Text event);
    void JoinCommonPayActivity(engine::Text event);
    void ReceiveCommonPayActivity(engine::Text event);

private:
    int OpenPeriod(const OfficerProfile& officer) const;
    void Join(GameMode event);
    void Leave(GameMode event);
    void GiveStageReward(GameMode event, int stage);
    void GiveStageReward(EventStages& event, int stage);
    void GiveBox(const engine::Text& event, int chestId, int level);
};
