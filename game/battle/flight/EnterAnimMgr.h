#pragma once

#include "engine/animation/Animation.h"
#include "engine/render/Light.h"
#include "engine/scene/Routine.h"
#include "game/common/MonoSingleton.h"

/// The short film of the player's plane when it enters the battle, and after each revival. Its own object is
/// the root of the rig that carries plane and camera. While it plays, nobody flies or shoots.
class EnterAnimMgr : public MonoSingleton<EnterAnimMgr> {
public:
    engine::Ref<engine::SceneObject> ActorTrans;
    engine::Ref<engine::Animation> Animation;  // clips PlayerEnterAnim1, PlayerEnterAnim2, …
    engine::Ref<engine::SceneObject> CameraTrans;
    engine::Ref<engine::Light> Lamp;
    engine::Ref<engine::SceneObject> UnitTrans;

    bool IsPlaying = false;
    bool WasPlayedOnce = false;  // in this battle

    /// Whether the film plays; false where there is no manager.
    static bool IsPlayingNow() { return Exist() && Inst()->IsPlaying; }

    /// Plays the film. It ends early when the plane is shot down meanwhile.
    engine::Routine PlayPlayerBeginAnim(bool revive);
    void ResetHierarchy();
    void FinishPlayerBeginAnim();

protected:
    void Construct() override { WasPlayedOnce = false; }

private:
    void CarryPlane();
    void CarryCamera();
    void LightPlane();
    void PlayClip();

    // Where plane and camera belong when no film plays.
    engine::Ref<engine::SceneObject> _player;
    engine::Ref<engine::SceneObject> _playerParent;
    engine::Ref<engine::SceneObject> _cameraParent;
    float _nearClipPlaneBackup = 0;
    /// Where the camera stands behind the plane at the film's end, for which the clips are made.
    engine::Vector3 _animMovieCameraEnd = {0, 2.5f, -16.5f};
};
