/*
 * Finds out which achievements the player has reached, and pays the diamonds for them.
 * PlayerCareer answers the questions of Career from the player's records, and the
 * AchievementProfile uses it in Reach to bring itself up to date. Receive runs Renew first, so a
 * player can claim what he has reached since the last request.
 */
#include "localserver/tasks/Achievements.h"

#include "engine/core/Error.h"
#include "game/basemap/MapStatus.h"
#include "game/config/CfgDataCollection.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/Career.h"
#include "localserver/Requests.h"
#include "localserver/league/Seasons.h"

using namespace engine;

namespace {

/// What the server knows of the player.
class PlayerCareer : public Career {
public:
    // Keeps a reference, so the player has to outlive this object. Renew makes it for a single
    // call.
    PlayerCareer(const Player& player, bool isInTeam) : _player(player), _isInTeam(isInTeam) {}

protected:
    double Counter(const Text& name) const override {
        // A counter that was never written counts as 0.
        return _player.BattleRecord()[name].Number().value_or(0);
    }
    bool IsInTeam() const override { return _isInTeam; }
    int Level() const override { return _player.Level(); }
    int KilledBosses() const override {
        return static_cast<int>(_player.Get<MapStatus>().killedBosses.size());
    }
    int MostMedals() const override { return Seasons::MostMedals(_player); }
    std::vector<Text> Planes() const override { return _player.Planes(); }
    IntIntDictionary Technologies(const Text& planeCode) const override {
        return _player.Technologies(planeCode);
    }

private:
    const Player& _player;
    bool _isInTeam;
};

}  // namespace

void Achievements::Renew() {
    auto achievements = _player.Get<AchievementProfile>();
    // Reach works on the local profile, so when it reports a change, the profile has to be stored.
    if (achievements.Reach(PlayerCareer(_player, _players.TeamOf(_player)))) _player.Set(achievements);
}

void Achievements::Receive(int id) {
    Renew();
    // Read after Renew: a profile taken before it would lack what Renew has just stored.
    auto achievements = _player.Get<AchievementProfile>();
    const Achievement* achievement = CfgDataCollection::GetAchievementCfgData().GetAchievement(id);
    if (!achievement) throw Error("there is no achievement " + std::to_string(id));
    // Asked before the attempt below, whose failure is reported as not reached. A reward that he
    // has already is a Refusal, not an Error.
    if (achievements.GetAchievementState(id) == AchievementState::Received) throw Refusal("AchievementTaken");
    if (!achievements.Receive(id)) throw Error("the player has not reached " + achievement->tag);
    _player.Set(achievements);
    _player.Give({CostType::diamond, achievement->reward});
}
