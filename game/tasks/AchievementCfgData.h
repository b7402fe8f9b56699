#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/config/ICfgData.h"

/// A step of a career: what the player has to reach, and what he gets for it. Each step of a kind brings a
/// star.
struct Achievement {
    int id = 0;
    engine::Text tag;   // its kind: Career knows what counts for it
    int condition = 0;  // how far the player has to come
    int reward = 0;     // in diamonds
};

/// All achievements: achievementData.json.
class AchievementCfgData : public ICfgData {
public:
    /// The steps of a kind, the easiest first. Empty for an unknown kind.
    const std::vector<Achievement>& GetAchievementList(const engine::Text& tag) const;
    /// None for an unknown id.
    const Achievement* GetAchievement(int id) const;
    /// All kinds, in the order in which the player sees them.
    const std::vector<engine::Text>& GetAllAchievementTag() const { return allTags; }
    bool IsLastAchievementWithSameTag(int id) const;

    void LoadConfig() override;

private:
    engine::OrderedMap<engine::Text, std::vector<Achievement>> achievementListData;
    std::vector<engine::Text> allTags;
};
