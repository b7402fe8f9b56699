#pragma once

/// Something that can blink to draw attention.
class ITwinkleEffect {
public:
    virtual ~ITwinkleEffect() = default;

    /// Blinks once, for about this many seconds if a time is given.
    virtual void Twinkle(float sustainTime = 0) = 0;
    /// Hides the object, after the blink if there is one.
    virtual void AudoHide() = 0;
};
