#pragma once

#include "game/ui/widgets/PopTabsPage.h"

/// The operations page, with the activities on one tab and the bulletins on the other.
class PopPage_OA : public PopTabsPage {
public:
    struct Params {
        int activeIndex = 1;  // 2 for the bulletins
    };

protected:
    void OnCreate() override;
    void OnBringIn() override;
    void OnDismiss() override;
};
