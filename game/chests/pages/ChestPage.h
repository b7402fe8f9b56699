#pragma once

#include "game/ui/pages/AbstractPage.h"

/// Base of the pages that show one after another what is in a chest. The last of them, however it closes,
/// calls the action that the caller of the first one has set.
class ChestPage : public AbstractPage {
protected:
    using Action = engine::Callable<void()>;

    void SetHandle(const Action& handle) { _handle = handle; }
    /// Hands the action over to the next page, which then calls it.
    Action HandOver() { return std::exchange(_handle, {}); }
    /// Doesn't draw the hangar as long as the page covers it.
    void CoverHangar();

    void OnDismiss() override;
    void OnFinishDismiss() override;

private:
    Action _handle;
    bool _coversHangar = false;
};
