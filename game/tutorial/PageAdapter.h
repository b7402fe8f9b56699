#pragma once

#include "engine/core/Callable.h"
#include "game/ui/pages/PageParam.h"

/// Lets people of the story talk, over the whole page or, during a battle, in a corner:
///
///     const auto lines = StoryDramaMgr::Inst()->GetKillBossDialogText(level);
///     if (lines.empty()) return Continue();
///     PageAdapter::ShowStoryDialog({{"dialogText", lines}, {"rightFigure", figure}, {"alpha", 0.8f}},
///                                  {this, &FightFinishPageController::Continue});
///
/// StoryDialog_UGUI::Params lists all values. The handle is called when the dialog has ended, or immediately
/// if it can't be shown.
class PageAdapter {
public:
    static void ShowStoryDialog(const PageParam& param, const engine::Callable<void()>& finishHandle = {});
    static void ShowStoryDialogSmall(const PageParam& param,
                                     const engine::Callable<void()>& finishHandle = {});
};
