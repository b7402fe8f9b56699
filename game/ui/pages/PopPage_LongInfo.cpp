/*
 * Fills both texts as the page comes in, and hides it afterwards if a key was not passed.
 */
#include "game/ui/pages/PopPage_LongInfo.h"

#include "engine/core/Log.h"

using namespace engine;

void PopPage_LongInfo::OnBringIn() {
    const auto told = Param.As<Params>();
    Title = told.title;
    Message = told.content;
}

void PopPage_LongInfo::OnFinishBringIn() {
    // Only the keys count, not what the texts contain.
    if (Param.ContainsKey("title") && Param.ContainsKey("content")) return;
    Log::Warning("请提供页面参数，至少包含key为\"title\"的标题和key为\"content\"的内容!", this);
    Hide();
}
