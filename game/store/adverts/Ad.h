#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

/// Adverts that the player can watch for diamonds.
class Ad : public engine::Component {
public:
    engine::Event<> OnAdAvailabilityChange;

    /// Shows the advert, if there is one.
    virtual void PlayAd() = 0;
    virtual bool IsAdAvailable() const = 0;
    /// Asks the service for the next advert.
    virtual void RequestAd() = 0;
};

/// A video that brings diamonds once it has been watched.
class VideoAd : public Ad {};
/// Offers of other companies, which bring diamonds.
class PointWallAd : public Ad {};
