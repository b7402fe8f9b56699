#pragma once

#include "game/ui/pages/AbstractPage.h"

/// One of the pages that lead to what is in a chest. The one that ends the way, however that comes about,
/// calls the action of whoever began it.
class ChestPage : public AbstractPage {
protected:
    using Action = engine::Callable<void()>;

    void SetHandle(const Action& handle) { _handle = handle; }
    /// For the next page, which then calls it.
    Action HandOver() { return std::exchange(_handle, {}); }
    /// Nobody sees the hangar as long as the page is shown.
    void CoverHangar();

    /// Shown while it fades away, it comes once more.
    void OnRefresh() override { _comesAgain = _isLeaving; }
    void OnDismiss() override;
    void OnFinishDismiss() override;

private:
    Action _handle;
    bool _coversHangar = false;
    bool _isLeaving = false;
    bool _comesAgain = false;
};
