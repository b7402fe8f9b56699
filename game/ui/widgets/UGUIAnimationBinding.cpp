#include "game/ui/widgets/UGUIAnimationBinding.h"

using namespace engine;

void UGUIAnimationBinding::OnCreated() {
    if (Beside(anim)) anim->playsAtStart = false;
}

void UGUIAnimationBinding::ApplyNewValue(bool value) {
    if (!anim) return;
    anim->SetEnabled(value);
    if (value)
        anim->Play();
    else
        anim->Pose(1);  // the clips of pages last one second
}
