#include "game/battle/scenery/ShowerEffect.h"

#include <cmath>

#include "engine/render/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

using namespace engine;

void ShowerEffect::Start() {
    mat = &Object()->Need<ObjectRenderer>()->OwnMaterial();
    mat->SetFloat("_Alpha", alpha);
    mat->SetFloat("_Intensity", intensity);
}

/// The drops keep their size on every screen.
void ShowerEffect::Update() {
    scrollPos = std::fmod(scrollPos + Time::Delta() * scrollSpeed, 1.0f);
    constexpr float Repeats = 2;  // how often the picture repeats from top to bottom
    mat->SetVector("_OffsetScale", {0, scrollPos, Repeats * Screen::Aspect(), Repeats});
}
