#pragma once

#include "engine/maths/Vector2.h"
#include "engine/maths/Vector3.h"
#include "engine/scene/Component.h"

// These adapters move or scale their element once, at the start, by the screen's width divided by its height.
// For scripts; the game's pages have `rect`.

struct ScreenAspectAdapterCondition {
    enum class CheckType { EQUAL_TO_REFERENCE, GREATER_THAN_REFERENCE, LESS_THAN_REFERENCE };

    float reference = 0;
    CheckType checkType = CheckType::EQUAL_TO_REFERENCE;
    engine::Vector3 position = engine::Vector3::One;
    /// Whether the position is multiplied with the element's, instead of being added.
    bool isRelativePosition = false;
    engine::Vector3 scale = engine::Vector3::One;
    /// Whether the scale is multiplied with the element's, instead of replacing it.
    bool isRelativeScale = false;

    void Adapt(float screenAspectRatio, engine::SceneObject* transform) const;
    void Do(engine::SceneObject* transform) const;
};

/// Applies all conditions that hold, one after another.
class ScreenAspectAdapter : public engine::Component {
public:
    std::vector<ScreenAspectAdapterCondition> conditions;

    void Start() override;
};

class UIItemScreenPosAdapter : public engine::Component {
public:
    enum class CHECK_TYPE {
        None,
        EQUAL_TO_REFERENCE,
        GREATER_THAN_REFERENCE,
        LESS_THAN_REFERENCE,
        BETWEEN  // condA and condB, both excluded
    };

    CHECK_TYPE checkType = CHECK_TYPE::EQUAL_TO_REFERENCE;
    float condA = 0;
    float condB = 0;
    engine::Vector3 adaptOffset;

    void Start() override;

private:
    bool Holds(float aspect) const;
};

/// Moves its element by an offset that depends on the screen. There is always one more offset than there are
/// splits, from narrow to wide screens.
class UIOffsetPosAdapter : public engine::Component {
public:
    /// From small to great.
    std::vector<float> splitAspects;
    std::vector<engine::Vector2> offsets;

    void Start() override;
};

/// Scales its element by a factor that depends on the screen, as UIOffsetPosAdapter moves it.
class UIOffsetScaleAdapter : public engine::Component {
public:
    std::vector<float> splitAspects;
    std::vector<float> scales;

    void Start() override;
};
