#pragma once

#include "engine/core/Callable.h"
#include "game/ui/pages/PageParam.h"

/// Lets people of the story talk, over the whole page or in a corner. The handle is called when they have
/// finished.
class PageAdapter {
public:
    static void ShowStoryDialog(const PageParam& param, const engine::Callable<void()>& finishHandle);
    static void ShowStoryDialogSmall(const PageParam& param, const engine::Callable<void()>& finishHandle);
};
