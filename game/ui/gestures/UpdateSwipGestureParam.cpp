/*
 * Looks up the swipe distances for the current platform, or else "Default", and copies them to the
 * recognizer once, when the component is created.
 */
#include "game/ui/gestures/UpdateSwipGestureParam.h"

#include "engine/system/System.h"
#include "game/common/DataAsset.h"
#include "game/ui/gestures/GestureParams.h"

using namespace engine;

void UpdateSwipGestureParam::OnCreated() {
    const auto& all = DataAsset<GestureParams>("GestureParams").PresentSwipeGestureParams;
    auto found = all.find(System::PlatformName);
    if (found == all.end()) found = all.find("Default");
    // Without a recognizer or a fitting entry nothing is copied, and the recognizer keeps its own
    // values.
    if (!PresentSwipeRecognizer || found == all.end()) return;
    const PresentSwipeGestureParam& param = found->second;
    PresentSwipeRecognizer->MinDistance = param.MinDistance;
    PresentSwipeRecognizer->MaxDistance = param.MaxDistance;
    PresentSwipeRecognizer->maxSimultaneous = param.MaxSimultaneousGestures;
    PresentSwipeRecognizer->distanceUnit = param.DistanceUnit;
}
