#pragma once

#include "engine/maths/Color.h"
#include "game/common/MonoSingleton.h"

/// The canvas over all pages on which toasts and rewards appear.
class TextTip : public MonoSingleton<TextTip> {
public:
    void Create(const engine::Text& txt, const engine::Color& color);
    void CreateRewardTip(const engine::Text& icon, const engine::Text& txt, const engine::Vector3& startPos,
                         const engine::Callable<void()>& onComplete, float iconScale);

protected:
    void Construct() override {}

private:
    float LowestPlace() const;
    /// Copies a template onto the canvas. None when there is no such template.
    engine::SceneObject* Add(std::string_view templateName);

    engine::Ref<engine::SceneObject> _toast;  // kept for the next toast
};
