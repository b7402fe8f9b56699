/*
 * Greys a graphic through a material of its own, which is made for the first value and then
 * reused.
 */
#include "game/ui/widgets/UGUIActiveGrayBinding.h"

using namespace engine;

void UGUIActiveGrayBinding::ApplyNewValue(bool value) {
    if (!Enabled() || !Beside(graphic)) return;
    if (!_grayMat) {
        _grayMat = Make<Material>("ui");
        graphic->SetMaterial(_grayMat);
    }
    _grayMat->SetFloat("_GrayEnable", value ? 1 : 0);
}
