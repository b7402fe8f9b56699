#pragma once

#include "engine/assets/Template.h"

/// Places a copy of a template below its object. For scripts.
class TemplateLoader : public engine::Component {
public:
    engine::Ref<engine::Template> Template;
    /// The name of a template that is looked up when it is placed. It is used when no template is set above.
    engine::Text TemplatePath;
    bool LoadOnAwake = true;
    int SiblingIndex = 0;
    engine::Vector3 Position;
    engine::Quaternion Rotation;
    engine::Vector3 Scale = engine::Vector3::One;
    engine::Vector2 SizeDelta;  // zero keeps the template's size

    /// The copy, once it exists.
    engine::Ref<engine::SceneObject> Go;

    /// Places the copy. Later calls do nothing.
    void LoadTemplate();

    void OnCreated() override;
};
