#pragma once

#include <array>
#include <span>

#include "engine/render/LineRenderer.h"
#include "engine/scene/SceneObject.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/battle/flight/effects/PlaneMotion.h"

class PlaneHierarchyKeeper;

enum class TrailType { TL, TR };

/// The white vapour behind a wing tip: a line through the places that the tip has passed. The harder and the
/// faster the plane flies, the brighter. Both trails of a plane draw together; the player's also swing aside
/// when he rolls.
class TrailRender : public engine::Component {
public:
    engine::Ref<engine::LineRenderer> LineRenderer;

    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void LateUpdate() override;

    /// Binds it to the plane on whose wing tip it hangs.
    void SetUp(PlaneHierarchyKeeper* keeper);

private:
    static constexpr int FramesCount = 30;

    void OnStartAerobatic(AerobaticType type, bool isHorizontalLeft);
    void OnEndingAeroHorizRoll(AerobaticType type, float endingTime);
    void OnEndAero() { _isAerobatic = false; }
    void OnShowAutopilot(bool isShown) { _isAutoPilot = isShown; }

    // The places that the wing tip has passed.
    void BeginAnew();
    void Record();
    const engine::Vector3& Passed(int steps) const;
    void MeasureLength();
    engine::Vector3 HistoryPoint(size_t place) const;

    bool IsHidden() const;
    void Paint();
    float Brightness();

    void Draw();
    /// The player's trails draw together, and swing aside in a roll.
    void Shape(std::vector<engine::Vector3>& points);
    void FindPartner();
    /// How far the end of the player's trail swings aside.
    engine::Vector3 Swing();

    engine::Ref<PlaneMotion> _motion;
    engine::Ref<TrailRender> _partner;  // on the other wing
    bool _isMyself = false;             // the player flies
    engine::Ref<engine::SceneObject> _mainCamera;

    std::array<engine::Vector3, FramesCount> _framePositions;  // a ring
    int _nowFramesIndex = 0;                                   // the newest
    std::span<const float> _freshPoints;  // how many steps each point of the line lies back
    float _speedPro = 1;                  // scales them: trails are as long at every speed

    double _startTime = 0;
    float _alphaScale = 0;
    float _alphaScaleVelocity = 0;

    bool _isAutoPilot = false;
    bool _isAerobatic = false;
    float _swing = 0;        // 1 in a roll, and back to 0 when it ends
    float _swingFading = 0;  // so much in a second
};
