#include "localserver/tasks/Achievements.h"

#include "engine/core/Error.h"
#include "game/config/CfgDataCollection.h"
#include "game/tasks/AchievementCfgData.h"
#include "game/tasks/AchievementProfile.h"
#include "game/tasks/Career.h"
#include "localserver/Requests.h"

using namespace engine;

namespace {

/// What the server knows of the player.
class PlayerCareer : public Career {
public:
    PlayerCareer(const Player& player, bool isInTeam) : _player(player), _isInTeam(isInTeam) {}

protected:
    double Counter(const Text& name) const override {
        return _player["BattleRecord"][name].Number().value_or(0);
    }
    bool IsInTeam() const override { return _isInTeam; }
    int Level() const override { return _player.Level(); }
    int KilledBosses() const override {
        return static_cast<int>(_player["MapStatus"]["killedBoss"].Items().size());
    }
    int MostMedals() const override {
        const Json& seasons = _player["MedalRecord"];
        const auto most = [&](const char* season) { return seasons[season]["max"].Number().value_or(0); };
        return static_cast<int>(std::max(most("cur"), most("best")));
    }
    std::vector<Text> Planes() const override {
        std::vector<Text> planes;
        for (const Json& plane : _player["OwnerPlanes"].Items()) planes.push_back(plane.ToText());
        return planes;
    }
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
    if (achievements.Reach(PlayerCareer(_player, _players.TeamOf(_player)))) _player.Set(achievements);
}

void Achievements::Receive(int id) {
    Renew();
    auto achievements = _player.Get<AchievementProfile>();
    const Achievement* achievement = CfgDataCollection::GetAchievementCfgData().GetAchievement(id);
    if (!achievement) throw Error("there is no achievement " + std::to_string(id));
    if (achievements.GetAchievementState(id) == AchievementState::Received) throw Refusal("AchievementTaken");
    if (!achievements.Receive(id)) throw Error("the player has not reached " + achievement->tag);
    _player.Set(achievements);
    _player.Give({CostType::diamond, achievement->reward});
}
