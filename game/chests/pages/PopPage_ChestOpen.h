#pragma once

#include "game/chests/pages/ChestFigure.h"
#include "game/chests/pages/ChestPage.h"
#include "game/common/RewardContentItem.h"
#include "game/ui/binding/Property.h"

/// Lets a chest fall down and requests its content. Once the server has answered, a tap opens the chest.
class PopPage_ChestOpen : public ChestPage {
public:
    struct Params {
        int chestId = 0;
        engine::Callable<void()> onShow = {};  // requests the content
        GetChestContentCallback callChestContent = {};
        engine::Callable<void()> handle = {};  // called when the player has seen everything
    };

    UIBinding::Property<engine::Text> Hint;

    engine::Ref<engine::SceneObject> stage;
    engine::Ref<ChestFigure> chest;

    void OnTapChest();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    engine::Routine OpenChest();
    engine::Routine ShowHint();
    bool IsOverdue() const;
    void OnUserProfileUpdate();
    void ShowContent(const std::vector<RewardContentItem>& content);

    int chestId = 0;
    GetChestContentCallback callChestContent;
    double requestTime = 0;
    bool gotResponse = false;
};
