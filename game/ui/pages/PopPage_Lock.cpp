/*
 * Copies the parameters into the bound properties when the page comes in.
 */
#include "game/ui/pages/PopPage_Lock.h"

#include "game/common/LanguageManager.h"

using namespace engine;

void PopPage_Lock::OnBringIn() {
    const auto told = Param.As<Params>();
    Title = told.title;
    Icon = told.icon;
    Msg = told.msg;
    Hint = told.hint;
    BtnTxt = told.btnTxt.IsNone() ? LanguageManager::GetValue("OK") : told.btnTxt;
    // One number serves all axes: 1.5 gives (1.5, 1.5, 1.5).
    IconScale = told.scale * Vector3::One;
}
