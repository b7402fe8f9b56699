#pragma once

#include "game/ui/pages/PopPageModel.h"

/// The page of daily tasks and rewards, with a tab for each kind.
class PopPage_DailyTaskModel : public UIBinding::PopPageModel2 {
public:
    enum Tab { Tasks = 1, Achievements };

    void OnCreated() override;
    void ClickButton(int index) override;
};

class PopPage_DailyTask : public PageWith<PopPage_DailyTaskModel> {
protected:
    void OnBringIn() override;
};
