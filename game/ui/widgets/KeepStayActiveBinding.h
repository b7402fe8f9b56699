#pragma once

#include "game/ui/binding/BooleanBinding.h"

/// Shows its object while something is true, but always for some time.
class KeepStayActiveBinding : public UIBinding::BooleanBinding {
public:
    /// In seconds.
    float KeepStayDuration = 2;

protected:
    void ApplyNewValue(bool value) override;

private:
    void Deactive() { Object()->SetActive(false); }

    double _lastActiveTime = -1e9;
};
