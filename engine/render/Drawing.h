#pragma once

namespace engine {

class Camera;
class ObjectRenderer;

/// The last step of a frame: who is seen, and the pictures of all cameras.
class Drawing {
public:
    static void Frame();
    static void Draw(Camera& camera);

private:
    friend class ObjectRenderer;

    static void Add(ObjectRenderer& renderer);
    static void Remove(ObjectRenderer& renderer);
    static void TellVisibility();
    static void DrawScene(Camera& camera);
};

}  // namespace engine
