#pragma once

#include "game/ui/binding/BooleanBinding.h"

/// Shows its object while a value is true, but for some seconds at least. For scripts.
class KeepStayActiveBinding : public UIBinding::BooleanBinding {
public:
    /// The least time, in seconds.
    float KeepStayDuration = 2;

protected:
    void ApplyNewValue(bool value) override;

private:
    void Deactive() { Object()->SetActive(false); }

    double _lastActiveTime = -1e9;
};
