#pragma once

#include "game/ui/widgets/BadgeMark.h"

enum class OAItemType { Activity, Bulletin, Total };

/// Counts what the activities and bulletins have for the player, and those that he has not looked at yet.
class Mark_OAItemCount : public UIMark::BadgeMark {
public:
    OAItemType oaItemType = OAItemType::Total;

    Mark_OAItemCount();

    void OnRefresh() { Refresh(UIMark::RefreshType::UserProfileUpdate); }
    void OnActivitiesChanged() override { OnRefresh(); }

protected:
    int Count() override;
    const char* Badge() const override { return RED; }

private:
    static int GetCount_Activity();
    static int GetCount_Bulletin();
};
