#pragma once

#include "engine/core/Event.h"
#include "engine/core/Text.h"
#include "engine/input/Gesture.h"
#include "engine/scene/Component.h"

namespace engine {

enum class DistanceUnit { Pixels, Inches, Centimetres };

/// Watches the fingers for one kind of gesture, over UI elements too. What it recognises goes to the
/// components of its object as a message such as "OnTap", and to everyone through `Happened`. It runs on real
/// time.
class GestureRecognizer : public Component {
public:
    static Event<Gesture*> Happened;

    void OnEnabled() override;
    void OnDisabled() override;

    int requiredFingers = 1;
    /// With more than one, each finger makes a gesture of its own.
    int maxSimultaneous = 1;
    DistanceUnit distanceUnit = DistanceUnit::Centimetres;

    /// Turns a length in the distance unit into pixels, by the screen's density.
    float ToPixels(float distance) const;

    /// Updates all recognizers. This is a part of the frame's input, after the UI has got its events.
    static void UpdateAll();
    static void Reset();

protected:
    virtual Text MessageName() const = 0;
    virtual Ref<Gesture> Create() const = 0;
    virtual bool TestBegin(Gesture& gesture, const FingerList& fingers) = 0;
    virtual void RunBegin(Gesture& gesture, const FingerList& fingers) = 0;
    virtual GestureState RunStep(Gesture& gesture, const FingerList& fingers) = 0;
    /// Whether fingers that stay down after a recognition may begin the next one.
    virtual bool Repeats() const { return true; }

    void Tell(Gesture& gesture, GesturePhase phase);

private:
    void Watch();
    void Follow(Gesture& gesture);
    void Continue(Gesture& gesture);
    void TakeFingers(Gesture& gesture);

    std::vector<Ref<Gesture>> _gestures;
};

/// Base of the recognizers for one class of gestures: a game's own overrides the three steps below.
template <class T>
class RecognizerOf : public GestureRecognizer {
protected:
    virtual bool CanBegin(T& gesture, const FingerList& fingers) {
        return fingers.Count() == requiredFingers;
    }
    virtual void OnBegin(T& gesture, const FingerList& fingers) {
        gesture.startPosition = fingers.AverageStartPosition();
        gesture.position = fingers.AveragePosition();
    }
    /// Called in every later frame; answers whether the gesture is in progress, has failed or is recognised.
    /// The list holds the fingers that still touch.
    virtual GestureState OnRecognize(T& gesture, const FingerList& fingers) = 0;

private:
    Ref<Gesture> Create() const override { return Make<T>(); }
    bool TestBegin(Gesture& gesture, const FingerList& fingers) override {
        return CanBegin(static_cast<T&>(gesture), fingers);
    }
    void RunBegin(Gesture& gesture, const FingerList& fingers) override {
        OnBegin(static_cast<T&>(gesture), fingers);
    }
    GestureState RunStep(Gesture& gesture, const FingerList& fingers) override {
        return OnRecognize(static_cast<T&>(gesture), fingers);
    }
};

}  // namespace engine
