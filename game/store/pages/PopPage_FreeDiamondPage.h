#pragma once

#include "game/store/adverts/Ad.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Offers diamonds for a video, and for the offers of other companies.
class PopPage_FreeDiamondPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::BoolProperty VideoAvailable;
    UIBinding::BoolProperty OffersAvailable;

    void ClickVideo();
    void ClickOffers();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    void OnAdAvailabilityChange();

    engine::Ref<Ad> _videoAd;
    engine::Ref<Ad> _pointWallAd;
};
