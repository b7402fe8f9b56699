#pragma once

#include "engine/input/DragRecognizer.h"
#include "engine/input/PinchRecognizer.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "game/common/MonoSingleton.h"
#include "game/ui/pages/AbstractPage.h"

/// Moves the camera of the world map: the player drags and zooms it, and it flies to places where something
/// happens. Its sizes are half the height of the view, in units of the map.
class UGUIMapController : public MonoSingleton<UGUIMapController> {
public:
    engine::Ref<engine::Canvas> MapCanvas;
    engine::Ref<engine::Rectangle> Map;  // the rectangle of the land; the view stays within it
    engine::Ref<engine::Camera> mapCam;

    // Fingers can zoom a little beyond these limits.
    float minOrthographicSize = 6;
    float maxOrthographicSize = 15;
    // How fast the camera follows, as the share of the rest of the way in a second: when fingers zoom, when
    // it returns to the limits, and when a finger has pushed the map.
    float scaleSpeed = 16;
    float endScaleSpringSpeed = 6;
    float moveSpringSpeed = 4.5f;

    /// Whether the map is visible.
    static bool InMap();

    /// While this page is shown, fingers neither move the map nor tap anything on it.
    static void IgnoreFinger(AbstractPage* page);
    bool IgnorFinger() const;
    /// Whether a finger has just moved the map, so that its touch is no tap.
    bool IsHotOperate() const;
    bool IsBlockBuildingTap() const { return IgnorFinger() || IsHotOperate(); }

    /// Flies to a position, until the view has this size; with a negative one it comes a little nearer than
    /// now. When the player returns from a battle there, the map shows the position again.
    void FocusMissionBuilding(const engine::Text& posId, float tgtOrthographicSize = -1);
    /// Flies to a position that is not well inside of the view.
    void LookAt(const engine::Text& posId);
    bool IsMovingToFocus() const { return _flight && _flight->IsPlaying(); }
    /// Moves the camera to this place immediately.
    void SetMapCameraPosition(const engine::Vector2& place);

    // The place and size of something on the map, in units of the pages, for elements that point at it.
    engine::Vector3 PlaceOnPages(const engine::Vector3& place) const;
    engine::Vector2 SizeOnPages(const engine::Rectangle& element) const;
    /// The size of one unit of the pages on the map, at the present zoom.
    float PageUnit() const { return PixelSize() * MapCanvas->ScaleFactor(); }

    void Start() override;
    void OnDisabled() override;
    void LateUpdate() override;
    void OnDrag(engine::DragGesture* gesture);
    void OnPinch(engine::PinchGesture* gesture);

protected:
    void Construct() override {}

private:
    engine::Routine ReturnFromBattle(engine::Text posId);
    void Fly(const engine::Vector2& place, float size, float seconds, engine::Ease ease, float delay = 0);
    bool IsMovable() const;
    void ShowAmongOthers(const engine::Vector2& place);
    /// The place to look at, above or below this one, from which the page hides as few bases as possible, and
    /// least of all the wanted one.
    engine::Vector2 BesidePage(const engine::Vector2& place, const engine::Vector2& wanted) const;
    /// Whether the page covers the base while the view has this middle.
    bool IsCovered(const engine::Vector2& base, const engine::Vector2& middle) const;
    static std::vector<engine::Vector2> Bases();
    float LargestSize() const;
    void FollowSize(float seconds);
    void FollowPosition(float seconds);
    void MeasureSpeed(float seconds);

    engine::Vector2 Middle() const { return mapCam->Object()->Position().XY(); }
    /// Moves the view. Beyond the land's edge it moves less than the finger.
    void MoveTo(const engine::Vector2& middle);
    /// The nearest place from which only land is visible.
    engine::Vector2 ClampTargetPosition(const engine::Vector2& place) const;
    float PixelSize() const;

    // Where the camera is flying to.
    float curOrthographicSize = 10;
    engine::Vector2 targetPosition;
    engine::Vector2 _zoomPoint;  // the pixel under which the map stands still during a zoom

    bool _isDragged = false;
    bool _isPinched = false;
    engine::Vector2 _dragged;  // how far the map was dragged since the last frame, in its units
    engine::Vector2 _speed;    // the finger's in the last moments
    float _speedSeconds = 0;   // for how long it was measured
    double _lastOperateTime = -1;

    engine::Ref<engine::Tween> _flight;
    std::vector<engine::Ref<AbstractPage>> _pagesAbove;
};
