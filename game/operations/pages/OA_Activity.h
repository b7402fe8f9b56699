#pragma once

#include "game/operations/pages/OA_List.h"

/// The open activities. Each has a page of its own beside the list.
class OA_Activity : public OA_List {
protected:
    void OnBringIn() override;
    std::vector<Entry> Entries() const override;
    void Open(ActivityType type, int id) override;
};
