#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"

/// The ids that the platforms' game services have issued for our achievements, one list for each kind of
/// build: AchievementSocialID.asset.
class AchievementSocialID : public engine::Asset {
public:
    /// Empty when the service doesn't know the achievement.
    static engine::Text GetAchiSocialID(int id);

    using Ids = engine::OrderedMap<int, engine::Text>;
    Ids achievementIds_GooglePlay;  // also for Amazon
    Ids achievementIds_AppStoreChina;
    Ids achievementIds_Other;
    // For the partner's channel.
    Ids achievementIds_Starloom_GooglePlay;
    Ids achievementIds_Starloom_AppStore;

private:
    const Ids& OfThisBuild() const;
};
