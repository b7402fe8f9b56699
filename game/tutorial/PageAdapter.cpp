/*
 * Opens one of two story pages by name and sees to it that the caller can go on, either through
 * the dialog or directly.
 */
#include "game/tutorial/PageAdapter.h"

#include "game/tutorial/pages/StoryDialog_UGUI.h"
#include "game/ui/pages/PageMgr.h"

using engine::Callable;

namespace {

void Show(std::string_view pageName, const PageParam& param, const Callable<void()>& finishHandle) {
    // The cast gives null both for no page and for a page of another class, so the small dialog
    // must be a StoryDialog_UGUI too, or the handle runs immediately.
    if (auto* dialog = dynamic_cast<StoryDialog_UGUI*>(PageMgr::ShowPopPage(pageName, param)))
        dialog->SetFinishHandle(finishHandle);
    else if (finishHandle)
        finishHandle();
}

}  // namespace

void PageAdapter::ShowStoryDialog(const PageParam& param, const Callable<void()>& finishHandle) {
    Show("StoryDialog_UGUI", param, finishHandle);
}
void PageAdapter::ShowStoryDialogSmall(const PageParam& param, const Callable<void()>& finishHandle) {
    Show("StoryDialogSmall_UGUI", param, finishHandle);
}
