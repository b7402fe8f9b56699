#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

class Camera;
class ObjectRenderer;
class RenderTarget;

/// The last step of a frame: who is seen, then the pictures of all cameras and the UI over them.
class Drawing {
public:
    static void Frame();
    static void Draw(Camera& camera);
    static void Reset();
    /// Hands over to the renderer a part of what these objects and those below them show, so that the first
    /// look at them comes without a pause. False as long as there is more, or workers still prepare
    /// something: to be called once in each frame until then.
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
