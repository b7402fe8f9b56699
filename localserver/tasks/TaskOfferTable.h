#pragma once

#include "game/config/DataMgrSingleton.h"

/// Who can get which daily tasks, and what for: the columns of commonTask.json that only the server needs.
class TaskOfferTable : public DataMgrSingleton<TaskOfferTable> {
public:
    struct Offer {
        int firstLevel = 0, lastLevel = 0;  // of the player
        int interval = 0;                   // seconds until the next task, once he has the reward
        engine::Text reward;
    };

    /// Keys are the ids of the tasks.
    const std::map<int, Offer>& All() const { return _offers; }

    void LoadConfig() override;

private:
    std::map<int, Offer> _offers;
};
