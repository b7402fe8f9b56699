/*
 * Refreshes a badge on the occasions chosen in refreshType, which all pass through Handle. The
 * badge is created on the first occasion that fits, and MarkModule holds the mark while it is
 * enabled.
 */
#include "game/ui/pages/Mark.h"

#include "engine/scene/Time.h"
#include "game/ui/pages/MarkModule.h"

using namespace engine;

namespace UIMark {

void Mark::SetId(const Text& id) {
    _id = id;
    Handle(RefreshType::IdValueChange);
}

void Mark::Handle(RefreshType type) {
    const int wanted = static_cast<int>(type);
    // All wanted bits must be set: Update is 48, so a mark with UserProfileUpdate (16) alone is
    // not refreshed in every frame, while one with Update also reacts to LevelUp (32).
    if ((static_cast<int>(refreshType) & wanted) != wanted) return;
    if (!_isCreate) {
        Create();
        _isCreate = true;
    }
    Refresh(type);
}

void Mark::OnEnabled() {
    if (Scenes::IsQuitting()) return;
    MarkModule::InstAC()->AddMarker(this);
    Handle(RefreshType::Enable);
}

void Mark::OnDisabled() {
    if (Scenes::IsQuitting()) return;
    Handle(RefreshType::Disable);
    if (MarkModule::Exist()) MarkModule::Inst()->Remove(this);
}

void Mark::Update() {
    Handle(RefreshType::Update);
    if (Time::Now() - _lastUpdateTime < 1) return;
    _lastUpdateTime = Time::Now();
    Handle(RefreshType::UpdatePerSec);
}

}  // namespace UIMark
