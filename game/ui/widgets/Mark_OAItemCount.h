#pragma once

#include "game/ui/pages/Mark.h"

/// Counts the activities and bulletins that have something for the player. There are none yet.
class Mark_OAItemCount : public UIMark::Mark {
public:
    void OnRefresh() { Refresh(UIMark::RefreshType::UserProfileUpdate); }

protected:
    void Create() override {}
    void Refresh(UIMark::RefreshType type) override {}
};
