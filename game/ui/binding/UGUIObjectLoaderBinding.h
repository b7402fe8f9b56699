#pragma once

#include "engine/assets/Template.h"
#include "engine/ui/Rectangle.h"
#include "game/ui/binding/BooleanBinding.h"

/// A template that is copied when it is first needed.
struct LoadTemplate {
    engine::Ref<engine::Template> Template;
    int SiblingIndex = 0;
    engine::Vector3 Position;
    engine::Quaternion Rotation;
    engine::Vector3 Scale = engine::Vector3::One;
    /// Zero keeps the template's scale.
    engine::Vector2 SizeDelta;
    /// The copy, once it exists.
    engine::Ref<engine::SceneObject> Copy;
};

/// Shows a part of a page that is only created when a value first becomes true. For scripts.
class UGUIObjectLoaderBinding : public UIBinding::BooleanBinding {
public:
    LoadTemplate Template;

    /// Creates the copy below this object; none without a template.
    engine::SceneObject* LoadInstance() { return LoadInstance(Template); }
    engine::SceneObject* LoadInstance(LoadTemplate& part);
    void HideInstance() { HideInstance(Template); }
    void HideInstance(const LoadTemplate& part);

protected:
    void ApplyNewValue(bool value) override;

private:
    void MakeCopy(LoadTemplate& part);
};
