#pragma once

#include "game/ui/pages/AbstractPage.h"

/// A page for which the battle stands still. Those with others go on meanwhile, but cannot be heard. However
/// the page goes, the battle goes on, unless another such page follows.
class PausingPage : public AbstractPage {
public:
    static void StopPause();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

    /// Makes way for another page while the battle still stands.
    void GoTo(std::string_view pageName);

private:
    bool _isFollowed = false;
};
