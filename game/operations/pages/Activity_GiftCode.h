#pragma once

#include "engine/ui/InputField.h"
#include "game/operations/pages/ActivityPage.h"

/// Takes gift codes, which players find in the news.
class Activity_GiftCode : public ActivityPage {
public:
    engine::Ref<engine::InputField> input;

    UIBinding::Property<engine::Text> Code;  // as the player types it

    void OnTapExchange();

protected:
    void OnFinishBringIn() override { input->AwaitKeyboard(); }
    void OnDismiss() override { Code = ""; }
    engine::Text Description() const override;
};
