/*
 * Finds the game service's id for an achievement in the list that fits this build. The list
 * depends on the platform, the partner's channel and, for the App Store, the region.
 */
#include "game/tasks/AchievementSocialID.h"

#include "engine/core/FindOr.h"
#include "game/common/DataAsset.h"
#include "game/common/GameConfig.h"

using namespace engine;
using namespace GameFramework;

Text AchievementSocialID::GetAchiSocialID(int id) {
    return FindOr(DataAsset<AchievementSocialID>("AchievementSocialID").OfThisBuild(), id, "");
}

const AchievementSocialID::Ids& AchievementSocialID::OfThisBuild() const {
    const Platform platform = GameConfig::Platform();
    const bool isPartners = GameConfigExtensions::IsStarloomChannel();
    // The partner's lists are tried first, since the general Google Play case below would match
    // such builds too. A partner build for Amazon has no list of its own and uses the Google Play
    // one.
    if (platform == Platform::GooglePlay && isPartners) return achievementIds_Starloom_GooglePlay;
    if (platform == Platform::AppStore && isPartners) return achievementIds_Starloom_AppStore;
    if (platform == Platform::GooglePlay || platform == Platform::Amazon) return achievementIds_GooglePlay;
    const bool isChina = GameConfig::Region() == ServerRegion::China;
    return platform == Platform::AppStore && isChina ? achievementIds_AppStoreChina : achievementIds_Other;
}
