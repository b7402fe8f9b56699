#pragma once

#include <map>
#include <vector>

#include "game/social/PendingData.h"
#include "game/social/TeamGift.h"
#include "game/social/TeamProfile.h"
#include "game/social/TeamPvpBonus.h"
#include "localserver/player/Tag.h"

/// The blueprints for which a member has asked, and those that he has given: the game's records. He takes
/// them along to his next team.
struct TeamHelp {
    static constexpr const char* ProfileKey = "TeamHelp";

    engine::Json asked, given;

    void Fields(RecordFields& record) {
        record("DR", asked)("DN", given).Moment(asked, "rt").Moment(given, "dt");
    }
};

/// A team on the server. What its members are called and how they fight stays in their own records. Times are
/// in seconds.
class Team {
public:
    struct Member : TeamHelp {
        TeamTitleEnum title = TeamTitleEnum::TITLE_TEAMMATE;
        int64_t joined = 0;
        int reward = 0;  // diamonds for the team's places in seasons that are over
        int earned = 0;  // those for the last such season, also when he has them already
        /// The levels of the weekly chests that he had earned when their weeks ended, by the weeks' numbers.
        std::map<int, int> chests;

        void Fields(RecordFields& record) {
            TeamHelp::Fields(record);
            record("T", title)("R", reward)("E", earned)("C", chests).Moment("jt", joined);
        }
    };

    static constexpr int FirstPlaces = 10;
    /// For so long who was sent away may not join again.
    static constexpr double BarredFor = 3 * 86400;

    int id = 0;
    engine::Text name, emblem, description;
    TeamTypeEnum type = TeamTypeEnum::TeamType_Allow;
    int medals = 0;  // that one needs to join
    int places = FirstPlaces;
    engine::Text conversation;
    std::map<int, Member> members;  // by their ids
    std::map<int, PendingData> requests;
    std::map<int, double> barred;  // until when they may not join
    std::vector<TeamGift> gifts;
    /// What players have done for the weekly chest, see TeamChest.
    TeamPvpBonus chest;
    /// Those of the last weeks, by their numbers: they go on when the clock was ahead.
    std::map<int, TeamPvpBonus> formerChests;
    // See TeamSeason.
    engine::Text season;    // the running one
    engine::Text rewarded;  // the last one for which members have got something
    int seasonRank = 0;     // at its end
    double lived = 0;       // until when its rivals have lived

    void Fields(RecordFields& record);

    /// A short name that no other team has.
    engine::Text Tag() const { return TagOf(id); }
    bool Has(int playerId) const { return members.contains(playerId); }
    TeamTitleEnum TitleOf(int playerId) const;
    bool IsFull() const { return static_cast<int>(members.size()) >= places; }

    void Join(int playerId, double now);
    /// When the commander leaves, his heir follows him.
    void Leave(int playerId);
    /// A team has one commander: who makes another one becomes his deputy.
    void GiveTitle(int playerId, TeamTitleEnum title);
    int Commander() const;
    /// The first among the players. Rivals come after them, whatever their title.
    int Heir() const;
};
