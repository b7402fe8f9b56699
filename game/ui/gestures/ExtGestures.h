/*
 * Passes each gesture message that reaches this object on to a static event of the same kind. As
 * the events belong to the class, a listener needs no reference to a component, and hears the
 * gestures of every object that has one.
 */
#pragma once

#include "engine/core/PerRun.h"
#include "engine/scene/Component.h"
#include "game/ui/gestures/PresentSwipeGesture.h"

/// Offers the gestures that the recognizers of this object see as events that anybody can listen to.
class ExtGestures : public engine::Component {
public:
    // A listener gets a pointer to the gesture, and can tell from it which one was seen.
    template <class Gesture>
    using GestureEvent = engine::PerRun<engine::Event<Gesture*>>;

    inline static GestureEvent<engine::TapGesture> OnTapEvt;
    // Single and double taps have the same gesture type, so only the choice of event tells them
    // apart.
    inline static GestureEvent<engine::TapGesture> OnDoubleTapEvt;
    inline static GestureEvent<engine::SwipeGesture> OnSwipeEvt;
    inline static GestureEvent<engine::DragGesture> OnDragEvt;
    inline static GestureEvent<engine::LongPressGesture> OnLongPressEvt;  // for scripts
    inline static GestureEvent<engine::PinchGesture> OnPinchEvt;          // for scripts
    inline static GestureEvent<engine::TwistGesture> OnTwistEvt;          // for scripts
    inline static GestureEvent<PresentSwipeGesture> OnPresentSwipeEvt;

    // The recognizers send these messages.
    void OnTap(engine::TapGesture* gesture) { OnTapEvt->InvokeContained(gesture); }
    // Does not raise OnTapEvt: whoever wants both kinds of taps must listen to both events.
    void OnDoubleTap(engine::TapGesture* gesture) { OnDoubleTapEvt->InvokeContained(gesture); }
    void OnSwipe(engine::SwipeGesture* gesture) { OnSwipeEvt->InvokeContained(gesture); }
    void OnDrag(engine::DragGesture* gesture) { OnDragEvt->InvokeContained(gesture); }
    void OnLongPress(engine::LongPressGesture* gesture) { OnLongPressEvt->InvokeContained(gesture); }
    void OnPinch(engine::PinchGesture* gesture) { OnPinchEvt->InvokeContained(gesture); }
    void OnTwist(engine::TwistGesture* gesture) { OnTwistEvt->InvokeContained(gesture); }
    void OnPresentSwipe(PresentSwipeGesture* gesture) { OnPresentSwipeEvt->InvokeContained(gesture); }
};
