#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// An object with its tree, to be copied into the scene: `Instantiate(template->root, parent)`.
class Template : public Asset {
public:
    ~Template() override;

    /// False while anything refers to a part of the template, as pools do.
    bool CanBeReleased() const override;
    /// Is called when the template's file was read, before anything else refers to its parts.
    void MarkRead();

    /// Reads a new text for the template, which is a file in this bundle. Tools use it. Earlier copies do not
    /// change.
    void Rewrite(Bundle& bundle, std::string_view text);

    Ref<SceneObject> root;

private:
    int _ownReferences = 0;  // from the tree to its parts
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
