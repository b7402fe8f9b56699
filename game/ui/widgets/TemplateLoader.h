#pragma once

#include "engine/assets/Template.h"

/// Places a copy of a template below its object.
class TemplateLoader : public engine::Component {
public:
    engine::Ref<engine::Template> Template;
    /// The name of one that is looked up only when it is placed; for when no template is given above.
    engine::Text TemplatePath;
    bool LoadOnAwake = true;
    int SiblingIndex = 0;
    engine::Vector3 Position;
    engine::Quaternion Rotation;
    engine::Vector3 Scale = engine::Vector3::One;
    engine::Vector2 SizeDelta;  // zero leaves the template's own

    /// The copy, once it is there.
    engine::Ref<engine::SceneObject> Go;

    /// Only the first call does something.
    void LoadTemplate();

    void OnCreated() override;
};
