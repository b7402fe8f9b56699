/*
 * Runs through the textures in a routine and gives each an equal share of totalTime.
 */
#include "game/ui/widgets/SimpleSequenceImageAnim.h"

using namespace engine;

void SimpleSequenceImageAnim::OnCreated() {
    if (!img) img = Object()->Need<RawImage>();
}
void SimpleSequenceImageAnim::OnDisabled() {
    // A stopped routine never reaches its last line, so the image is switched off here.
    StopRoutines();
    img->SetEnabled(false);
}

void SimpleSequenceImageAnim::PlayAnim() {
    StopRoutines();
    StartRoutine(Play());
}

Routine SimpleSequenceImageAnim::Play() {
    img->SetEnabled(true);
    for (size_t i = 0; i < textureList.size(); ++i) {
        img->SetTexture(textureList[i]);
        // Four textures in one second get 0.25 seconds each; an empty list never gets to this
        // division.
        co_await RealSeconds(totalTime / static_cast<float>(textureList.size()));
    }
    img->SetEnabled(false);
}
