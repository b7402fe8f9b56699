/*
 * Moves the element once, at its start, by the first entry for the current language.
 */
#include "game/ui/widgets/LocalPosAdapter.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

using engine::Vector3;

void LocalPosAdapter::Start() {
    const auto found =
        std::ranges::find(localize, LanguageManager::CurrentLanguage(), &LocalizePos::language);
    // A language without an entry keeps the element's place.
    if (found == localize.end()) return;
    Object()->SetLocalPosition(direct ? found->offset : Object()->LocalPosition() + found->offset);
}
