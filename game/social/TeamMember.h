#pragma once

#include <cstdint>

#include "engine/core/Shared.h"
#include "game/common/RecordFields.h"
#include "game/social/IDonationProfile.h"
#include "game/social/IDonationRequestProfile.h"

enum class TeamTitleEnum { TITLE_NULL, TITLE_TEAMMATE, TITLE_DEPUTYCOMMANDER, TITLE_COMMANDER };

/// A member of a team, as the game server last described him.
class TeamMember : public engine::Shared {
public:
    explicit TeamMember(int id = 0, const engine::Json& member = {});

    int id;
    engine::Text UserAlias;
    engine::Text UserAvatar;
    int Exp = 0;
    int Level = 0;
    int VSPoint = 0;        // medals of his last season
    bool InSeason = false;  // whether that is the running one
    TeamTitleEnum TeamTitle = TeamTitleEnum::TITLE_NULL;
    /// Diamonds for the team's place in the last season, as long as he has not taken them.
    int Reward = 0;
    // The blueprints for which he asks the team, and those that he has given. Neither is ever none.
    engine::Ref<IDonationRequestProfile> DonationRequestProfile;
    engine::Ref<IDonationProfile> DonationProfile;
    // These are in seconds on the server's clock.
    int64_t joinTeamTime = 0;
    int64_t realyJoinTeamTime = 0;
    int64_t Vip = 0;  // until when he is a VIP

    /// {"UserAlias": "Ann", "UserAvatar": "3", "Exp": 5200, "T": 1, "R": 0, "Vip": 0}
    void Fields(RecordFields& record) {
        record("UserAlias", UserAlias)("UserAvatar", UserAvatar)("Exp", Exp)("T", TeamTitle)("R", Reward)(
            "Vip", Vip);
    }

private:
    void ReadSeason(const engine::Json& medals);
};
