#pragma once

#include "engine/core/Shared.h"
#include "engine/data/Json.h"
#include "game/player/BattleRecordProfile.h"

/// What everybody may know of a player: another one, as the game server last described him, or the player
/// himself.
class PlayerProfile : public engine::Shared {
public:
    /// The player himself, as others see him now.
    static engine::Ref<PlayerProfile> OfPlayer();

    /// Reads the server's description. A value that does not fit is an error.
    void Load(const engine::Json& info);

    int id = 0;
    engine::Text UserAlias;
    engine::Text UserAvatar;
    engine::Text PlayerTag;
    double Vip = 0;  // until when he is a VIP, in seconds on the server's clock
    int TeamId = 0;  // 0 for none
    engine::Text TeamAvatar;
    engine::Text TeamName;

    int Exp = 0;
    int Level = 0;
    float ExpProgress = 0;

    BattleRecordProfile BattleRecord;
    int OwnedPlaneCount = 0;
    engine::Text BestPlane;

    int RankLevel = 0;  // his league; 0 when he has not fought in this season
    int CurrentSeasonMedal = 0;
    int BestSeasonMedal = 0;  // the most medals that he ever had
    int GeneralMedal = 0;
    bool IsGeneralMedalOpen = false;

    double UpdateTime = 0;  // on the server's clock

private:
    void LoadMedals(const engine::Json& record);
};
