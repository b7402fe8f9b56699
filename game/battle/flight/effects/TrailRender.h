#pragma once

#include <array>
#include <span>

#include "engine/render/LineRenderer.h"
#include "engine/scene/SceneObject.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/battle/flight/effects/PlaneMotion.h"

class PlaneHierarchyKeeper;

enum class TrailType { TL, TR };

/// The white vapour behind a wing tip: a line through the places that the tip has passed. That of others is
/// always seen, so that the eyes can follow them. The player's is brighter when he turns hard and flies fast;
/// his two trails draw together behind him, and swing aside when he rolls.
class TrailRender : public engine::Component {
public:
    engine::Ref<engine::LineRenderer> LineRenderer;

    void OnEnabled() override;
    void OnDisabled() override;
    void LateUpdate() override;

    /// Binds the trail to the plane on whose wing tip it hangs.
    void SetUp(PlaneHierarchyKeeper* keeper);

private:
    static constexpr int FramesCount = 30;

    void OnStartAerobatic(AerobaticType type, bool isHorizontalLeft);
    void OnEndingAeroHorizRoll(AerobaticType type, float endingTime);
    void OnEndAero() { _isAerobatic = false; }
    void OnShowAutopilot(bool isShown) { _isAutoPilot = isShown; }

    // Keeps the places that the wing tip has passed.
    void BeginAnew();
    void Record();
    const engine::Vector3& Passed(int steps) const;
    void MeasureLength();
    engine::Vector3 HistoryPoint(size_t place) const;

    bool IsHidden() const;
    void Paint();
    float Brightness();
    /// How bright the player's own trail is.
    float Effort();

    void Draw();
    /// Draws the player's trails together, and swings them aside in a roll.
    void Shape(std::vector<engine::Vector3>& points);
    void FindPartner();
    /// How far the end of the player's trail swings aside.
    engine::Vector3 Swing();

    engine::Ref<PlaneMotion> _motion;
    engine::Ref<TrailRender> _partner;  // the trail on the other wing
    bool _isMyself = false;             // whether it belongs to the player's plane
    engine::Ref<engine::SceneObject> _mainCamera;

    std::array<engine::Vector3, FramesCount> _framePositions;  // a ring buffer
    int _nowFramesIndex = 0;                                   // the index of the newest one
    std::span<const float> _freshPoints;  // how many steps back each point of the line lies
    // Scales those steps, so that trails are equally long at every speed.
    float _speedPro = 1;

    double _startTime = 0;
    float _alphaScale = 0;
    float _alphaScaleVelocity = 0;

    bool _isAutoPilot = false;
    bool _isAerobatic = false;
    float _swing = 0;        // 1 in a roll, and back to 0 when it ends
    float _swingFading = 0;  // what _swing loses in a second
};
