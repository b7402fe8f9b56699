#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

/// Decides which camera shows the battle: the one behind the player's plane, the one of scripted scenes, or a
/// free one after his death.
class CameraManager : public MonoSingleton<CameraManager> {
public:
    // The view's limits, for all of its cameras.
    static float FarClipPlane;
    static float NearClipPlane;
    static float NormalFieldView;

    engine::Ref<engine::Camera> tempCamera;
    engine::Ref<engine::Camera> mainCamera;  // set when the player's plane is made
    engine::Ref<engine::Camera> movieCamera;
    engine::Ref<engine::Camera> UICamera;

    /// The current camera of the battle; the scene's main camera where there is no battle.
    static engine::Camera* BattleCamera() {
        return Exist() ? Inst()->CurrentCamera() : engine::Camera::Main();
    }

    /// The camera that shows the battle now: the free one when there is no other.
    engine::Camera* CurrentCamera();
    void ChangToCamera(engine::Camera* newCamera);
    /// The player's plane is gone: the free camera takes over where the view is, and then looks around.
    void ChangeToTempCamera(bool cameraShake);
    void ShowMovieCamera();
    /// Ends the scripted scene's view, unless another camera has taken over meanwhile.
    void UnShowMovieCamera();

protected:
    void Construct() override;

private:
    engine::Routine PlayerDieCameraMove(bool cameraShake);
    void DrawBack();
    engine::Routine Shake();
    engine::Routine LookAround(engine::Vector3 deathPosition);
    bool IsFree() { return CurrentCamera() == tempCamera; }
    void TakeBack(engine::Camera* camera);

    engine::Ref<engine::Camera> _currentCamera;
    engine::Ref<engine::SceneObject> _tempParent;
};
