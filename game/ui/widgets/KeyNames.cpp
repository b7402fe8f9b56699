/*
 * Finds the keys of an element or of the steering and passes them through Of, which makes the
 * readable name.
 */
#include "game/ui/widgets/KeyNames.h"

#include "engine/input/Input.h"
#include "engine/input/KeyStick.h"
#include "engine/ui/KeyFinger.h"
#include "game/common/LanguageManager.h"

using namespace engine;

Text KeyNames::Touching(const SceneObject* element) {
    const auto* finger = element->Get<KeyFinger>();
    return finger ? Of(finger->key) : "";
}

Text KeyNames::Steering() {
    const auto& [up, left, down, right] = KeyStick::Letters;
    return Format("{0} {1} {2} {3}", Of(up), Of(left), Of(down), Of(right));
}

Text KeyNames::Of(const Text& key) {
    // A single character is looked up on the keyboard; a longer name such as "Left Shift" becomes
    // the language key "Key_Left Shift".
    return key.Size() == 1 ? Input::PrintedOn(key) : LanguageManager::GetValue("Key_" + key);
}
