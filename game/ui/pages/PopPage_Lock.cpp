#include "game/ui/pages/PopPage_Lock.h"

#include "game/settings/LanguageManager.h"

using namespace engine;

void PopPage_Lock::OnBringIn() {
    Title = Param.TryGet<Text>("title", "");
    Icon = Param.TryGet<Text>("icon", "");
    Msg = Param.TryGet<Text>("msg", "");
    Hint = Param.TryGet<Text>("hint", "");
    BtnTxt = Param.TryGet<Text>("btnTxt", LanguageManager::GetValue("OK"));
    IconScale = Param.TryGet<float>("scale", 1) * Vector3::One;
}
