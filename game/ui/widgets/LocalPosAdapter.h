#pragma once

#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"
#include "game/common/LanguageManager.h"

/// The place of an element in one language.
struct LocalizePos {
    SystemLanguage language = SystemLanguage::English;
    engine::Vector3 offset;
};

/// Moves an element in languages whose texts need another place. For scripts.
class LocalPosAdapter : public engine::Component {
public:
    std::vector<LocalizePos> localize;
    /// Whether the offset is the place itself, instead of being added.
    bool direct = false;

    void Start() override;
};
