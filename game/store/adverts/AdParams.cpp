/*
 * Picks the advert settings by the server's region: one asset for China, another for everywhere
 * else.
 */
#include "game/store/adverts/AdParams.h"

#include "game/common/DataAsset.h"
#include "game/common/GameConfig.h"

using namespace GameFramework;

const AdParams& AdParams::GetParams() {
    return DataAsset<AdParams>(GameConfig::Region() == ServerRegion::China ? "AdParams_China"
                                                                           : "AdParams_Global");
}
