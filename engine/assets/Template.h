#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// An object with its tree, to be copied into the scene: `Instantiate(template->root, parent)`.
class Template : public Asset {
public:
    ~Template() override;

    /// Reads a new text for the template, which is a file in this bundle. Tools use it. Earlier copies do not
    /// change.
    void Rewrite(Bundle& bundle, std::string_view text);

    Ref<SceneObject> root;
};

/// The root objects of a scene, created anew for each load.
class SceneAsset : public Asset {
public:
    std::vector<Ref<SceneObject>> Build() const;

    std::string place;  // the name of the file, for messages
    std::string text;
};

/// Text or bytes as they are in the file.
class TextAsset : public Asset {
public:
    std::string text;
};

/// Teaches bundles to read templates, scenes, texts and data records. Scenes are then found by name in the
/// loaded bundles.
void AddTemplateReaders();

}  // namespace engine
