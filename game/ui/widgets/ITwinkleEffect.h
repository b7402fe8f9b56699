#pragma once

/// Something that can draw attention to itself.
class ITwinkleEffect {
public:
    virtual ~ITwinkleEffect() = default;

    /// Blinks once, for about this many seconds if a time is given.
    virtual void Twinkle(float sustainTime = 0) = 0;
    /// Hides it, after the blink if there is one.
    virtual void AudoHide() = 0;
};
