#include "game/battle/tutorial/HUDTutorialPage_UGUI.h"

#include "engine/input/Input.h"
#include "engine/input/KeyStick.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/KeyNames.h"

using namespace engine;

namespace {

Vector3 MiddleOf(const SceneObject* element) {
    const auto corners = Rectangle::Of(element)->WorldCorners();
    return (corners[0] + corners[2]) / 2;
}

/// The letter on the key that does the same as the arrow key of this name.
Text LetterFor(const Text& arrow) {
    return KeyNames::Of(
        KeyStick::Letters[std::ranges::find(KeyStick::Arrows, arrow) - KeyStick::Arrows.begin()]);
}

}  // namespace

void HUDTutorialPage_UGUI::Warn(std::string_view name) {
    const Sign& sign =
        *std::ranges::find_if(signs, [&](const Sign& each) { return each.item->Name() == name; });
    if (sign.item->IsActiveSelf()) return;
    Clear();
    const SceneObject* control =
        sign.control.IsEmpty() ? nullptr : PageMgr::GetPage("HUDPage")->Object()->Find(sign.control);
    if (control) sign.item->SetPosition(MiddleOf(control));
    Key = sign.steers.IsEmpty() ? KeyNames::Touching(control) : LetterFor(sign.steers);
    HasKeyboard = Input::HasKeyboard();
    sign.item->SetActive(true);
}

void HUDTutorialPage_UGUI::Clear() {
    for (const Sign& sign : signs) sign.item->SetActive(false);
}

void HUDTutorialPage_UGUI::OnTapSkip() { PageMgr::ShowPopPage("PopPage_SkipTutorial"); }
