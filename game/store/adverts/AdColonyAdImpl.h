#pragma once

#include "game/common/RecordFields.h"
#include "game/store/adverts/Ad.h"

class FilmClient;

/// How many films the player has been shown on a day of the server.
struct ViewAdShowRecord {
    engine::Text Date = "";  // in the form yyyy-MM-dd
    int Count = 0;

    void Fields(RecordFields& record) { record("Date", Date)("Count", Count); }
};

/// Films about our planes, some on each day.
class AdColonyAdImpl : public VideoAd {
public:
    void OnCreated() override;

    void PlayAd() override;
    bool IsAdAvailable() const override;
    void RequestAd() override;

private:
    void OnFilmCame() { OnAdAvailabilityChange.Invoke(); }
    bool ShowCountOverflow() const;
    /// The player's record of today.
    static ViewAdShowRecord ShowRecord();

    engine::Ref<FilmClient> _films;
};
