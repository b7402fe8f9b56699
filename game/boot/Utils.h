#pragma once

#include "engine/render/Camera.h"
#include "engine/tween/Tween.h"
#include "game/boot/LoadingPage.h"
#include "game/common/ValueUtils.h"

namespace ZQ {

/// What scripts do with the whole game: change scenes and accounts, and convert values.
class Utils : public ValueUtils {
public:
    /// Goes to another scene through the loading scene.
    static void LoadLevel(const engine::Text& levelName);
    /// Straight back to the login.
    static void LoadToLevel1();
    /// Forgets the player and logs in as another one.
    static void SwitchAccount(const engine::Text& newUserId);
    static void ClearStaleRecord();
    /// Fills the loading bar by so much more. Stop it with Kill.
    static engine::Ref<engine::Tween> LoadingProgressEffect(LoadingPage* loadingPage, float useTime,
                                                            float addPercentage);

    static bool IsObjInCameraView(const engine::Vector3& position, engine::Camera* cam);
    /// How far a plane is developed, from 0 to 1.
    static float CaclTechProgress(const engine::Text& curPlane);
    /// "04:07", or "4:07" without the first zero.
    static engine::Text SecondToMinSecFormate(float timer, bool ingoreFirstZero);
};

}  // namespace ZQ
