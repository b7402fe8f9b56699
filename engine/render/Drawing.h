#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

class Camera;
class ObjectRenderer;
class RenderTarget;

/// The last step of a frame: it finds out what is visible, and draws the pictures of all cameras and the UI
/// over them.
class Drawing {
public:
    static void Frame();
    static void Draw(Camera& camera);
    static void Reset();
    /// Hands a part of what these objects and their children show to the renderer, so that their first
    /// appearance causes no pause. To be called once in each frame until it answers true: then the renderer
    /// has everything, and no worker prepares anything any more.
    static bool Prepare(const std::vector<Ref<SceneObject>>& objects);

private:
    friend class ObjectRenderer;

    static void Add(ObjectRenderer& renderer);
    static void Remove(ObjectRenderer& renderer);
    static void TellVisibility();
    static void DrawScene(Camera& camera, RenderTarget* target);
    static void PreparePictures(Camera& camera);
    static void RunImagePasses(Camera& camera);
};

}  // namespace engine
