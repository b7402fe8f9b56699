#pragma once

#include "game/operations/pages/ActivityTargetsPage.h"

struct FestivalExchangePeriod;

/// Presents for what the player has collected during a festival.
class Activity_FestivalExchange : public ActivityTargetsPage {
protected:
    void Refresh() override;
    void RefreshState() override;
    /// The best present, for which he saves.
    int FirstToShow() const override { return 0; }
    void OnTapTarget(int index) override;

private:
    const FestivalExchangePeriod* Festival() const;

    int _lastId = 0;  // of the festival that is shown
};
