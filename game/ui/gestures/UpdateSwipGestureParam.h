#pragma once

#include "game/ui/gestures/PresentSwipeRecognizer.h"

/// Gives a recognizer the values for this platform.
class UpdateSwipGestureParam : public engine::Component {
public:
    engine::Ref<::PresentSwipeRecognizer> PresentSwipeRecognizer;

    void OnCreated() override;
};
