#include "game/ui/pages/PopPage_Lock.h"

#include "game/settings/LanguageManager.h"

using namespace engine;

void PopPage_Lock::OnBringIn() {
    Title = Param.TextOf("title");
    Icon = Param.TextOf("icon");
    Msg = Param.TextOf("msg");
    Hint = Param.TextOf("hint");
    BtnTxt = Param.TextOf("btnTxt", LanguageManager::GetValue("OK"));
    IconScale = Param.TryGet<float>("scale", 1) * Vector3::One;
}
