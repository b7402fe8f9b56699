#include "game/battle/tutorial/HUDTutorialPage_UGUI.h"

#include "engine/ui/Rectangle.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void HUDTutorialPage_UGUI::Warn(std::string_view name) {
    for (const Sign& sign : signs) {
        if (sign.item->Name() != name) continue;
        if (!sign.control.IsEmpty()) sign.item->SetPosition(MiddleOf(sign.control));
        sign.item->SetActive(true);
    }
}

Vector3 HUDTutorialPage_UGUI::MiddleOf(std::string_view control) {
    const SceneObject* hud = PageMgr::GetPage("HUDPage")->Object();
    const auto corners = Rectangle::Of(hud->Find(control))->WorldCorners();
    return (corners[0] + corners[2]) / 2;
}

void HUDTutorialPage_UGUI::Clear() {
    for (const Sign& sign : signs) sign.item->SetActive(false);
}

void HUDTutorialPage_UGUI::OnTapSkip() { PageMgr::ShowPopPage("PopPage_SkipTutorial"); }
