/*
 * Shows the object at once but delays hiding it until KeepStayDuration has passed since it was
 * shown.
 */
#include "game/ui/widgets/KeepStayActiveBinding.h"

#include "engine/scene/Time.h"

using namespace engine;

void KeepStayActiveBinding::ApplyNewValue(bool value) {
    // A hide still pending would otherwise strike after the value has become true again.
    CancelCall({this, &KeepStayActiveBinding::Deactive});
    const bool isActive = Object()->IsActiveSelf();
    if (value && !isActive) _lastActiveTime = Time::Now();
    // Shown at 10 with a duration of 2, a false at 10.5 waits 1.5 seconds.
    const auto rest = static_cast<float>(_lastActiveTime + KeepStayDuration - Time::Now());
    if (!value && isActive && rest > 0)
        CallLater({this, &KeepStayActiveBinding::Deactive}, rest);
    else
        Object()->SetActive(value);
}
