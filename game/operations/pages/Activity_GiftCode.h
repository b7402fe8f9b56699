#pragma once

#include "game/operations/pages/ActivityPage.h"

/// Takes gift codes, which players find in the news.
class Activity_GiftCode : public ActivityPage {
public:
    UIBinding::Property<engine::Text> Code;  // as the player types it

    void OnTapExchange();

protected:
    void OnDismiss() override { Code = ""; }
    engine::Text Description() const override;
};
