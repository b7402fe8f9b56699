#pragma once

#include "engine/ui/Rectangle.h"
#include "game/common/Dictionaries.h"
#include "game/hangar/pages/UGUIBonusBpItem.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows blueprints that the player got, as cards that he turns over one by one. Then the page can be closed.
class PopPage_RewardBP : public AbstractPage {
public:
    struct Params {
        engine::Text title = "";
        engine::Text hint = "";
        StringIntDictionary content;  // keys are planes
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Hint;
    UIBinding::Property<engine::Text> ButtonSprite;
    UIBinding::Collection<UGUIBonusBpItem> Blueprint;

    engine::Ref<engine::Rectangle> bkg;

    void OnTapClose();

protected:
    void OnBringIn() override { Refresh(); }
    void OnDismiss() override { Param.Clear(); }

private:
    void Refresh();
    void ShowCard(UGUIBonusBpItem& card, const engine::Text& planeCode, int amount);
    void SetBgSize(int planes);
    void OnTapBpEvt();

    int restBonusCnt = 0;
};
