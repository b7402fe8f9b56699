#pragma once

#include "engine/input/DragRecognizer.h"
#include "engine/input/PinchRecognizer.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "game/common/MonoSingleton.h"
#include "game/ui/pages/AbstractPage.h"

/// How the player looks at the world map: he drags and zooms it, and it flies to where something happens. Its
/// sizes are half the height of what is seen, in units of the map.
class UGUIMapController : public MonoSingleton<UGUIMapController> {
public:
    engine::Ref<engine::Canvas> MapCanvas;
    engine::Ref<engine::Rectangle> Map;  // as large as the land; the view stays within it
    engine::Ref<engine::Camera> mapCam;

    // Fingers may go a little beyond.
    float minOrthographicSize = 6;
    float maxOrthographicSize = 15;
    // How fast the view follows, as part of the rest of its way a second: the fingers' zoom, back to the
    // limits, and to where a finger has pushed it.
    float scaleSpeed = 16;
    float endScaleSpringSpeed = 6;
    float moveSpringSpeed = 4.5f;

    /// Whether the player sees the map.
    static bool InMap();

    /// As long as this page is shown, fingers don't move the map and tap nothing on it.
    static void IgnoreFinger(AbstractPage* page);
    bool IgnorFinger() const;
    /// The finger has just moved the map, and means nothing that it touches.
    bool IsHotOperate() const;
    bool IsBlockBuildingTap() const { return IgnorFinger() || IsHotOperate(); }

    /// Flies to a position, so near; a negative size comes nearer than now. Who comes back from a battle
    /// there is shown it again.
    void FocusMissionBuilding(const engine::Text& posId, float tgtOrthographicSize = -1);
    bool IsMovingToFocus() const { return _flight && _flight->IsPlaying(); }
    /// Looks there at once.
    void SetMapCameraPosition(const engine::Vector2& place);

    // Where something on the map is seen among the pages, and how large: for what points at it there.
    engine::Vector3 PlaceOnPages(const engine::Vector3& place) const;
    engine::Vector2 SizeOnPages(const engine::Rectangle& element) const;
    /// How large one of the pages' units is on the map now.
    float PageUnit() const { return PixelSize() * MapCanvas->ScaleFactor(); }

    void Start() override;
    void OnDisabled() override;
    void LateUpdate() override;
    void OnDrag(engine::DragGesture* gesture);
    void OnPinch(engine::PinchGesture* gesture);

protected:
    void Construct() override {}
    void Release() override {}

private:
    engine::Routine ReturnFromBattle(engine::Text posId);
    void Fly(const engine::Vector2& place, float size, float seconds, engine::Ease ease, float delay = 0);
    bool IsMovable() const;
    void FollowSize(float seconds);
    void FollowPosition(float seconds);

    engine::Vector2 Middle() const { return mapCam->Object()->Position().XY(); }
    /// What lies beyond the land resists.
    void MoveTo(const engine::Vector2& middle);
    /// The nearest place from which only land is seen.
    engine::Vector2 ClampTargetPosition(const engine::Vector2& place) const;
    float PixelSize() const;

    // Where the view is going.
    float curOrthographicSize = 10;
    engine::Vector2 targetPosition;
    engine::Vector2 _zoomPoint;  // the pixel under which the map stands still while it is zoomed

    bool _isDragged = false;
    bool _isPinched = false;
    engine::Vector2 _dragged;  // since the last frame, in units of the map
    engine::Vector2 _speed;    // of the finger, smoothed
    double _lastOperateTime = -1;

    engine::Ref<engine::Tween> _flight;
    std::vector<engine::Ref<AbstractPage>> _pagesAbove;
};
