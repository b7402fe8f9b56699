/*
 * Puts the film client and both kinds of adverts on one lasting scene object. It does nothing when
 * free diamonds are hidden or an Ad exists already, so coming back makes no second set.
 */
#include "game/store/adverts/AdManager.h"

#include "engine/scene/Scenes.h"
#include "game/common/DontDestroy.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/store/adverts/AdColonyAdImpl.h"
#include "game/store/adverts/FilmClient.h"
#include "game/store/adverts/TapjoyAd.h"

using namespace engine;

void AdManager::Start() {
    if (!CfgDataCollection::GetMiscCfgData().FreeDiamondVisible || Scenes::Find<Ad>()) return;
    SceneObject* ads = SceneObject::Create("Ad");
    ads->Add<DontDestroy>();
    ads->Add<FilmClient>();
    ads->Add<AdColonyAdImpl>();
    ads->Add<TapjoyAd>();
}
