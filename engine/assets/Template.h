#pragma once

#include "engine/assets/Bundle.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// An object with its tree, to be copied into the scene: `Instantiate(template->root, parent)`. It stays as
/// long as somebody refers to any part of it.
class Template : public Asset {
public:
    ~Template() override;

    bool CanBeReleased() const override;
    /// To be called when its file was read, before anybody else knows it.
    void MarkRead();

    /// For tools: takes over a new text, of a file in this bundle. What was copied from it stays as it was.
    void Rewrite(Bundle& bundle, std::string_view text);

    Ref<SceneObject> root;

private:
    int _ownReferences = 0;  // from the tree to its parts
};

/// The root objects of a scene, made afresh for each load.
class SceneAsset : public Asset {
public:
    std::vector<Ref<SceneObject>> Build() const;

    std::string place;  // the file, for messages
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
