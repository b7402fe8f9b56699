#pragma once

#include "engine/ui/Rectangle.h"
#include "game/chests/slots/BattleChestModel.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// The chests that the player has won in battles, and how long each takes until it opens.
class PopPage_Chest : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Collection<BattleChestModel> ChestList;
    UIBinding::Property<engine::Text> KeyStr;  // "3/50"

    /// Beside it stands what explains the keys.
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
