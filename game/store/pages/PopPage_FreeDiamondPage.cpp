/*
 * Keeps two adverts, a video and a wall of offers, each with a flag that says whether it can be
 * played now. Bringing the page in finds both, listens for changes of availability and then reads
 * the present state. A tap goes by the flag alone and is counted for analytics only if the advert
 * was started.
 */
#include "game/store/pages/PopPage_FreeDiamondPage.h"

#include "engine/scene/Scenes.h"
#include "game/analytics/GameAnalysis.h"
#include "game/common/LanguageManager.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

/// Shows an advert that is ready, once.
bool PlayReady(Ad* ad, UIBinding::BoolProperty& isAvailable, const char* otherwise) {
    // The flag of an advert that was not found is false, so this test also guards the pointer used
    // below.
    if (!isAvailable) {
        TipsMar::Create(otherwise, UIDataUtils::RED_TXT_COLOR);
        return false;
    }
    ad->PlayAd();
    // Cleared at once, so that a second tap gives the message until a change of availability sets
    // the flag anew.
    isAvailable = false;
    return true;
}

}  // namespace

void PopPage_FreeDiamondPage::OnCreate() { Title = LanguageManager::GetValue("FreeDiamond"); }

void PopPage_FreeDiamondPage::OnBringIn() {
    _videoAd = Scenes::Find<VideoAd>();
    _pointWallAd = Scenes::Find<PointWallAd>();
    for (const auto& ad : {_videoAd, _pointWallAd})
        if (ad) Listen(ad->OnAdAvailabilityChange, &PopPage_FreeDiamondPage::OnAdAvailabilityChange);
    OnAdAvailabilityChange();
}

void PopPage_FreeDiamondPage::OnAdAvailabilityChange() {
    VideoAvailable = _videoAd && _videoAd->IsAdAvailable();
    OffersAvailable = _pointWallAd && _pointWallAd->IsAdAvailable();
}

void PopPage_FreeDiamondPage::ClickVideo() {
    if (PlayReady(_videoAd, VideoAvailable, "NoVideoMsg")) GA::GameAnalysis::GA_TapVideoAd();
}

void PopPage_FreeDiamondPage::ClickOffers() {
    if (PlayReady(_pointWallAd, OffersAvailable, "NoOfferMsg")) GA::GameAnalysis::GA_TapPointWallAd();
}
