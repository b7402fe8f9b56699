#pragma once

#include "game/social/pages/GiftModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows all gifts that wait for the members of the player's team, the newest first.
class PopPage_TeamGiftDetail : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Collection<GiftModel> GiftList;

    void UpdateGiftList();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    engine::Routine CountDown();
};
