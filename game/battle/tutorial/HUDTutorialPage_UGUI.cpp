/*
 * Shows one sign at a time. Warn finds it by name, hides the others, works out the key to press
 * and places the sign over its control, if it has one; LateUpdate then keeps it there.
 */
#include "game/battle/tutorial/HUDTutorialPage_UGUI.h"

#include "engine/input/Input.h"
#include "engine/input/KeyStick.h"
#include "engine/ui/Rectangle.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/KeyNames.h"

using namespace engine;

namespace {

Vector3 MiddleOf(const SceneObject* element) {
    const auto corners = Rectangle::Of(element)->WorldCorners();
    // Corners 0 and 2 lie opposite each other, so their average is the middle.
    return (corners[0] + corners[2]) / 2;
}

/// The letter on the key that steers this way. Who has turned the stick around climbs with the lower one.
Text LetterFor(const Text& way) {
    const bool isTurned = way == "Up" && ProfileMgr::LocalUserProfile().IsRevertY();
    const auto arrow = std::ranges::find(KeyStick::Arrows, isTurned ? "Down" : way);
    return KeyNames::Of(KeyStick::Letters[arrow - KeyStick::Arrows.begin()]);
}

}  // namespace

void HUDTutorialPage_UGUI::Warn(std::string_view name) {
    // The name must be that of a sign in the list.
    const Sign& sign =
        *std::ranges::find_if(signs, [&](const Sign& each) { return each.item->Name() == name; });
    // A sign that is already shown is left alone, so callers may repeat the same warning.
    if (sign.item->IsActiveSelf()) return;
    // Also forgets the old control, so that a sign without one is not moved to it.
    Clear();
    if (!sign.control.IsEmpty()) _control = PageMgr::GetPage("HUDPage")->Object()->Find(sign.control);
    Key = sign.steers.IsEmpty() ? KeyNames::Touching(_control) : LetterFor(sign.steers);
    HasKeyboard = Input::HasKeyboard();
    _shown = sign.item;
    _shown->SetActive(true);
    // Places the sign at once instead of at the end of the frame.
    LateUpdate();
}

void HUDTutorialPage_UGUI::Clear() {
    for (const Sign& sign : signs) sign.item->SetActive(false);
    _control = nullptr;
}

/// Controls move when the window changes its size.
void HUDTutorialPage_UGUI::LateUpdate() {
    if (_control) _shown->SetPosition(MiddleOf(_control));
}

void HUDTutorialPage_UGUI::OnTapSkip() { PageMgr::ShowPopPage("PopPage_SkipTutorial"); }
