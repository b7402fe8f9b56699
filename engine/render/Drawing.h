#pragma once

namespace engine {

class Camera;
class ObjectRenderer;
class RenderTarget;
class SceneObject;

/// The last step of a frame: it finds out what is visible, and draws the pictures of all cameras and the UI
/// over them.
class Drawing {
public:
    static void Frame();
    static void Draw(Camera& camera);
    static void Reset();
    /// Hands everything that this object and its children show to the renderer, so that their first
    /// appearance causes no pause.
    static void Prepare(const SceneObject& object);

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
