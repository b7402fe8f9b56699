#pragma once

#include "game/operations/pages/ActivityBtnModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Base of the operations page's tabs: a list of buttons, and beside it what the chosen one stands for.
class OA_List : public AbstractPage {
public:
    UIBinding::Collection<ActivityBtnModel> BtnList;

protected:
    struct Entry {
        ActivityType type;
        int id;
        engine::Text title;
        engine::Text theme;
    };

    void OnBringIn() override;
    /// Fills the list anew, and shows what was chosen as it is now; when it is over, the first one is chosen.
    void Refresh();

    virtual std::vector<Entry> Entries() const = 0;
    virtual void Open(ActivityType type, int id) = 0;

private:
    ActivityBtnModel* Fill();
    void Choose(ActivityBtnModel* button);
    void RefreshMark();
    void BtnList_OnItemSelect(UIBinding::ItemContext* button);

    ActivityType _type = ActivityType::End;
    int _id = 0;
};
