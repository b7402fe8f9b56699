#pragma once

#include "engine/render/Camera.h"

/// For those who make models: takes a picture of each plane before its camera, cropped to what is seen.
/// `./play --scene PlanePictures` saves one of every plane in the folder PlanePNGs, and ends.
class RecordPNG : public engine::Component {
public:
    bool record = false;  // whether the next drawing is saved
    /// What is shown, one after the other. By default all planes of the game.
    std::vector<engine::Ref<engine::SceneObject>> gos;
    engine::Ref<engine::SceneObject> currentgo;

    void OnCreated() override;
    void Start() override;
    void OnDestroyed() override;

    /// Takes all that lies below the object "Planes".
    void GetPlanes();
    /// The part that is not transparent; none when there is nothing to see.
    static engine::Ref<engine::Texture> TrimAlpha(const engine::Ref<engine::Texture>& picture);

private:
    engine::Routine ShowEach();
    void OnDrawn();
};
