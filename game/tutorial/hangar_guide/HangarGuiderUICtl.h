#pragma once

#include "engine/ui/Rectangle.h"
#include "game/ui/pages/AbstractPage.h"

/// The hand that shows a new player what to tap. It hovers above the control and follows it, on the page to
/// which the control belongs, so that whatever covers the page covers the hand.
class HangarGuiderUICtl : public engine::Component {
public:
    void ShowFingerTween(const AbstractPage& page, engine::Rectangle& target);
    void HideFingerTween() { Object()->SetActive(false); }

    void LateUpdate() override;

private:
    engine::Ref<engine::Rectangle> _target;
    bool _isOnMap = false;  // whether the target is on the world map, which has a camera of its own
};
