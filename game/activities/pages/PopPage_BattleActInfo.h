/*
 * Holds the texts of a page with a title and three headed sections, all set in OnBringIn().
 */
#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows the rules of an event.
class PopPage_BattleActInfo : public AbstractPage {
public:
    // Has to be given when the page is opened, since the keys of all its texts are built from it.
    struct Params {
        engine::Text gameMode;  // the event's name
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> SubHead1;
    UIBinding::Property<engine::Text> SubInfo1;
    UIBinding::Property<engine::Text> SubHead2;
    UIBinding::Property<engine::Text> SubInfo2;
    UIBinding::Property<engine::Text> SubHead3;
    UIBinding::Property<engine::Text> SubInfo3;

    void OnTapClose() { Hide(); }

protected:
    void OnBringIn() override;
};
