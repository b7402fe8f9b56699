/*
 * Start settles the text and whether there is a key at all; Update then shows or hides the plate
 * as a keyboard comes and goes.
 */
#include "game/ui/widgets/KeySign.h"

#include "engine/input/Input.h"
#include "engine/ui/KeyFinger.h"
#include "game/ui/widgets/KeyNames.h"

using namespace engine;

void KeySign::Start() {
    Object()->SetLast();  // over what the element adds to its template
    const auto* finger = Object()->GetInParents<KeyFinger>();
    _hasKey = isOfSteering || finger;
    // Without isOfSteering, _hasKey means that a finger was found.
    if (_hasKey) label->SetText(isOfSteering ? KeyNames::Steering() : KeyNames::Of(finger->key));
}

void KeySign::Update() {
    const bool isShown = _hasKey && Input::HasKeyboard();
    if (plate->IsActive() != isShown) plate->SetActive(isShown);
}
