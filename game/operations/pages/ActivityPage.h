#pragma once

#include "game/operations/ActivityType.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Base of the pages that OA_Activity shows, one for each activity. Their templates copy ActivityPage and are
/// called "Activity_" and the name of the ActivityType.
class ActivityPage : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Time;  // from when until when it is open
    UIBinding::Property<engine::Text> Des;

    ActivityType Type() const;

protected:
    void OnBringIn() override;
    void OnRefresh() override;

    virtual engine::Text Description() const;
    /// Shows the activity as it is open now.
    virtual void Refresh() {}
    /// Runs when the player's records have changed.
    virtual void RefreshState() {}
};
