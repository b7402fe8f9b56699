#pragma once

#include "game/ui/pages/AbstractPage.h"

/// A page during which the battle is paused. Battles with other players go on meanwhile, but cannot be heard.
/// However the page closes, the battle continues, unless another such page follows.
class PausingPage : public AbstractPage {
public:
    static void StopPause();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

    /// Opens another page in place of this one, while the battle stays paused.
    void GoTo(std::string_view pageName);

private:
    bool _isFollowed = false;
};
