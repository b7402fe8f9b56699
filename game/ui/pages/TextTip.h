#pragma once

#include "engine/maths/Color.h"
#include "game/common/MonoSingleton.h"

/// Where toasts and rewards appear: on a canvas over all pages.
class TextTip : public MonoSingleton<TextTip> {
public:
    void Create(const engine::Text& txt, const engine::Color& color);
    void CreateRewardTip(const engine::Text& icon, const engine::Text& txt, const engine::Vector3& startPos,
                         const engine::Callable<void()>& onComplete, float iconScale);

protected:
    void Construct() override {}
    void Release() override {}

private:
    /// None when the assets have no such template.
    engine::SceneObject* Add(std::string_view templateName);

    engine::Ref<engine::SceneObject> _toast;  // kept for the next one
};
