#pragma once

#include "game/ui/gestures/PresentSwipeRecognizer.h"

/// Sets a recognizer as it suits the platform.
class UpdateSwipGestureParam : public engine::Component {
public:
    engine::Ref<::PresentSwipeRecognizer> PresentSwipeRecognizer;

    void OnCreated() override;
};
