#pragma once

#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"
#include "game/common/LanguageManager.h"

/// Where an element stands in one language.
struct LocalizePos {
    SystemLanguage language = SystemLanguage::English;
    engine::Vector3 offset;
};

/// Moves an element in languages whose texts need another place.
class LocalPosAdapter : public engine::Component {
public:
    std::vector<LocalizePos> localize;
    /// The offset is the place itself.
    bool direct = false;

    void Start() override;
};
