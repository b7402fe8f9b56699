#pragma once

#include "engine/render/Camera.h"
#include "engine/tween/Tween.h"
#include "game/boot/LoadingPage.h"
#include "game/common/ValueUtils.h"

namespace ZQ {

/// Functions for scripts that concern the whole game: they change scenes and accounts, and convert values.
class Utils : public ValueUtils {
public:
    /// Opens another scene by way of the loading scene.
    static void LoadLevel(const engine::Text& levelName);
    /// Returns to the login immediately.
    static void LoadToLevel1();
    /// Logs the player out and another one in.
    static void SwitchAccount(const engine::Text& newUserId);
    static void ClearStaleRecord();
    /// Moves the loading bar on by this length. End it with Kill.
    static engine::Ref<engine::Tween> LoadingProgressEffect(LoadingPage* loadingPage, float useTime,
                                                            float addPercentage);

    static bool IsObjInCameraView(const engine::Vector3& position, engine::Camera* cam);
    /// How much of a plane's technologies the player has, from 0 to 1.
    static float CaclTechProgress(const engine::Text& curPlane);
    /// A text such as "04:07", or "4:07" without the first zero.
    static engine::Text SecondToMinSecFormate(float timer, bool ingoreFirstZero);
};

}  // namespace ZQ
