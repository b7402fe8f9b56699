#pragma once

#include "game/ui/pages/AbstractPage.h"

/// People of the story talk.
class StoryDialog_UGUI : public AbstractPage {
public:
    /// Called once, when they have finished and the page has gone.
    void SetFinishHandle(engine::Callable<void()> handle) { Callback_OnFinishDismiss.Add(std::move(handle)); }
};
