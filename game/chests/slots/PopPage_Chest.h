#pragma once

#include "engine/ui/Rectangle.h"
#include "game/chests/slots/BattleChestModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows the chests that the player has won in battles, and how long each takes until it can be opened.
class PopPage_Chest : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Collection<BattleChestModel> ChestList;
    UIBinding::Property<engine::Text> KeyStr;  // a text such as "3/50", or "266"

    /// The element beside which the explanation of the keys appears.
    engine::Ref<engine::Rectangle> keyTran;

    void OnTapKeyInfo();
    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void Refresh();
    engine::Routine CountDown();
    void RefreshPerSec();
    engine::Routine PlayAnim(engine::Ref<BattleChestModel> slot);
};
