#pragma once

#include "engine/input/GestureRecognizer.h"
#include "engine/maths/Curve.h"
#include "game/common/MonoSingleton.h"

/// How far and how fast a finger turns the camera about what it looks at.
struct CameraOrbitParams {
    engine::Ref<engine::SceneObject> target;  // the stand, once a plane is shown
    float yMinLimit = -20;                    // in degrees
    float yMaxLimit = 80;
    float xSpeedScale = 0.5f;  // turns for a movement across the whole screen
    float ySpeedScale = 0.25f;
};

/// The hangar's camera. Usually it stands still before the plane; in the close-up it is nearer, and a finger
/// turns it about the plane.
class ViewControl : public engine::Component {
public:
    enum class ViewStatus { Normal, Focusing, Focused, Backing };

    CameraOrbitParams cameraOribitParams;
    float AutoRotateAfterDrag = 5;  // in seconds
    float autoRotateSpeed = 3.5f;   // in degrees a second
    float initDistance = 25;
    float focusDistance = 19.6f;
    float initSide = 0;  // how far right of the picture's middle the plane stands, beside the page's panel
    float enterFocusTweenSustain = 0.5f;
    float exitFocusTweenSustain = 0.5f;
    engine::Vector3 initEuler{18, 0, 0};
    engine::Vector3 focusEuler{16, 70, 0};
    engine::Curve tweenToDestCurve{{{0, 0, 3.245f, 3.245f}, {1, 1, 0, 0}}};

    ViewStatus Status() const { return vStatus; }
    /// Moves the camera to the plane, or back, from wherever it is.
    void Focus(bool forward) { SetViewStatus(forward ? ViewStatus::Focusing : ViewStatus::Backing); }

    void OnEnabled() override;
    void LateUpdate() override;

private:
    void FindTarget();
    void SetCameraFOV();
    void SetViewStatus(ViewStatus status);
    float TweenToDest(float seconds);
    void Orbit();
    void Place(const engine::Vector3& angles, float away);

    void OnFingerDrag(engine::DragGesture* gesture);
    void Turn(const engine::Vector2& angles);
    void MeasureDrag();
    void Glide();
    bool TurnsByItself() const;

    ViewStatus vStatus = ViewStatus::Normal;
    float x = 0;  // angles of the close-up, in degrees: to the side, and down
    float y = 0;
    float distance = 0;
    double enterStateTime = 0;
    float targetDistance = 0;
    engine::Vector3 targetEuler;
    float disBeforeEnterState = 0;
    engine::Vector3 eulerBebeforeEnterState;

    bool isDraging = false;
    double finishDragingTime = -1;
    engine::Vector2 dragged;  // in this frame, in degrees
    engine::Vector2 speed;    // the finger's last one, in degrees a second: the camera glides on with it
    float speedSeconds = 0;   // for how long it was measured
};
