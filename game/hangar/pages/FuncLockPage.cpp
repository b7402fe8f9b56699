/*
 * Looks up the feature named in the page's parameters in a small table and fills the page with its
 * icon, name, hint and required level. A feature that can be locked needs a row there.
 */
#include "game/hangar/pages/FuncLockPage.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "game/common/LanguageManager.h"
#include "game/config/GameFuncMgr.h"

using namespace engine;

namespace {

struct LockInfo {
    const char* title;  // the keys of the title and of the feature's name
    const char* icon;
    const char* tip;
    // A function, so that the level is asked for when the page opens.
    int (*level)();
};
constexpr LockInfo LockInfos[] = {
    {"Store", "Bottom_Icon_Store", "IntroStoreFunc", &GameFuncMgr::ShopLimit},
    {"Lab", "Bottom_Icon_Lab", "IntroLabFunc", &GameFuncMgr::LabLimit},
    {"Social", "Bottom_Icon_Social", "IntroSocalFunc", &GameFuncMgr::SocialLimit},
};

}  // namespace

void FuncLockPage::OnBringIn() {
    const Text feature = Param.As<Params>().Func;
    const LockInfo* info = std::ranges::find(LockInfos, feature, &LockInfo::title);
    // The title doubles as the search key, and an unknown name fails here before info is read.
    if (info == std::end(LockInfos)) throw Error("no feature \"" + feature.Str() + "\" can be locked");
    Icon = info->icon;
    Title = LanguageManager::GetValue(info->title);
    LockHint = LanguageManager::GetValue("UnlockAtPlayerLevel", info->level());
    LockTip = LanguageManager::GetValue(info->tip);
}
