#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/display/UIDataUtils.h"

/// The looks of planes in battle and hangar: AppearanceData.asset. Flames have the colours of the plane's
/// nature.
class AppearanceData : public engine::Asset {
public:
    template <class T>
    using ByNature = engine::OrderedMap<engine::Text, T>;

    ByNature<engine::Color> EngineColor = {
        {"Agility", UIDataUtils::ConvertColor(38.6f, 85.2f, 131.3f, 90)},
        {"Defense", UIDataUtils::ConvertColor(183.8f, 124, 68.9f, 70)},
        {"Attack", UIDataUtils::ConvertColor(211.9f, 74.6f, 51.4f, 80)},
        {"Blance", UIDataUtils::ConvertColor(195, 108, 193, 80)},
    };
    /// The faintest and the strongest opacity.
    ByNature<engine::Vector2> EngineAlpha = {
        {"Agility", {40, 140}},
        {"Defense", {40, 140}},
        {"Attack", {40, 140}},
        {"Blance", {40, 140}},
    };
    /// The colours of a particle during its life.
    ByNature<std::vector<engine::Color>> ColorAnim = {
        {"Agility", Fading(Grey(180, 86), Grey(188, 115))},
        {"Defense", Fading(Grey(180, 86), Grey(188, 115))},
        {"Attack", Fading(Grey(180, 86), Grey(188, 115))},
        {"Blance",
         Fading(UIDataUtils::ConvertColor(62, 163, 234, 86), UIDataUtils::ConvertColor(105, 167, 219, 115))},
    };

    engine::Vector3 ClimboutAirflowPosition{0, -1.35f, 0};
    engine::Vector3 ClimboutAirflowAngle{90, 0, 0};

    // The size of planes for hits, in units of the world, whatever the size of the model is.
    engine::Vector3 PlayerPlaneColliderSize{12, 4, 20};
    engine::Vector3 AIPlaneColliderSize{12, 4, 20};
    // Planes of other players and of the computer are larger, so that they are easier to hit.
    float AIPlaneColliderSizeModulus = 1.5f;

private:
    static engine::Color Grey(float light, float alpha) {
        return UIDataUtils::ConvertColor(light, light, light, alpha);
    }
    static std::vector<engine::Color> Fading(const engine::Color& first, const engine::Color& second) {
        return {first, second, Grey(188, 43), Grey(188, 37), Grey(188, 41)};
    }
};
