/*
 * Gives tests of the user interface a simulated engine, a canvas and a recorder of events, so that
 * a test can act as a finger or a keyboard and then read what came of it. Input is handed over
 * with Input::Feed, and a step of the shared loop lets the engine handle it in a frame of known
 * length. Single touches, texts and keys take a frame of 0.02 seconds, whereas a swipe spreads its
 * events over frames of its own.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/input/TapRecognizer.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ControlEvent.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Image.h"
#include "engine/ui/PointerEvent.h"

/// Notes every event that it gets.
class Diary : public engine::Component,
              public engine::IPointerDown,
              public engine::IPointerUp,
              public engine::IPointerClick,
              public engine::IBeginDrag,
              public engine::IDrag,
              public engine::IEndDrag {
public:
    // Entries stand in the order of arrival, so one comparison checks both which events came and
    // their sequence.
    std::vector<std::string> pages;

    void Write(const engine::Text& page) { pages.push_back(page); }
    void WriteNumber(int number) { pages.push_back(std::to_string(number)); }
    // Leaves an entry for a callback that brings no value, so that its call can still be seen.
    void WriteNothing() { pages.push_back("nothing"); }

    void OnPointerDown(const engine::PointerEvent&) override { Write("down"); }
    void OnPointerUp(const engine::PointerEvent&) override { Write("up"); }
    void OnPointerClick(const engine::PointerEvent&) override { Write("click"); }
    void OnBeginDrag(const engine::PointerEvent&) override { Write("begin drag"); }
    void OnDrag(const engine::PointerEvent&) override { Write("drag"); }
    void OnEndDrag(const engine::PointerEvent&) override { Write("end drag"); }
    // Overrides none of the pointer interfaces, so it has to be connected as a handler by the
    // test.
    void OnTap(engine::TapGesture* gesture) { Write("tap"); }
};

/// A canvas of 1000 x 500 pixels and units, with a finger.
struct UiTest : testing::Test {
    UiTest() {
        engine::Time::Simulate();
        // The size is set before the canvas exists, so that the canvas is 1000 x 500 from its
        // start.
        engine::Screen::SetSize(1000, 500);
        canvas = engine::Rectangle::Create("Canvas");
        canvas->Object()->Add<engine::Canvas>();
        canvas->Object()->Add<engine::HitTester>();
    }
    // The screen size is shared by the whole process and would otherwise reach the next test.
    ~UiTest() override { engine::Screen::Reset(); }

    /// The rectangle is given by its left bottom corner, seen from that of the parent.
    static engine::Rectangle* Add(std::string_view name, engine::Rectangle* parent,
                                  const engine::Rect& area) {
        auto* rectangle = engine::Rectangle::Create(name, parent->Object());
        // Anchors that meet in one point make the size delta the plain size. With the pivot in the
        // same corner, the anchored position is the corner of the area.
        rectangle->SetAnchors({0, 0}, {0, 0});
        rectangle->SetPivot({0, 0});
        rectangle->SetAnchoredPosition(area.Position());
        rectangle->SetSizeDelta(area.Size());
        return rectangle;
    }
    template <class T>
    static T* Add(std::string_view name, engine::Rectangle* parent, const engine::Rect& area) {
        return Add(name, parent, area)->Object()->template Add<T>();
    }

    void Touch(engine::InputKind kind, const engine::Vector2& place, int finger = 0) {
        engine::Input::Feed({.kind = kind, .finger = finger, .position = place});
        // Each touch gets its own frame, so a press and its release are never handled together.
        loop.Step(0.02f);
    }
    void Press(const engine::Vector2& place) { Touch(engine::InputKind::TouchDown, place); }
    void Move(const engine::Vector2& place) { Touch(engine::InputKind::TouchMove, place); }
    void Release(const engine::Vector2& place) { Touch(engine::InputKind::TouchUp, place); }
    void Tap(const engine::Vector2& place) { Press(place), Release(place); }
    /// A finger goes this way in 0.15 seconds, while so many frames a second are seen.
    void Swipe(const engine::Vector2& from, const engine::Vector2& way, float frameRate) {
        constexpr int Steps = 18;
        const auto feed = [](engine::InputKind kind, const engine::Vector2& place) {
            engine::Input::Feed({.kind = kind, .finger = 1, .position = place});
        };
        const float frame = 1 / frameRate;
        // Starting half a frame early puts the frames between the touches. At 40 frames a second
        // they fall at 12.5 ms, 37.5 ms and so on up to 137.5 ms, six in all, while the finger
        // moves about every 8.3 ms.
        float seen = -frame / 2;
        feed(engine::InputKind::TouchDown, from);
        for (int step = 1; step <= Steps; ++step) {
            const float part = static_cast<float>(step) / Steps;
            // Runs the frames that are due before this move. A slow rate gathers several moves in
            // one frame, a fast one may see several frames between two moves.
            for (; seen + frame < 0.15f * part; seen += frame) loop.Step(frame);
            feed(engine::InputKind::TouchMove, from + way * part);
        }
        feed(engine::InputKind::TouchUp, from + way);
        // The release has had no frame yet; the first of these handles it, and the others let its
        // effects go on.
        for (int i = 0; i < 4; ++i) loop.Step(frame);
    }
    void Type(std::string_view text) {
        engine::Input::Feed({.kind = engine::InputKind::Text, .text = text});
        loop.Step(0.02f);
    }
    void Key(std::string_view key) {
        engine::Input::Feed({.kind = engine::InputKind::KeyDown, .text = key});
        // Both events fall in the same frame, so a key counts as pressed even if it is already up
        // again when the frame runs.
        engine::Input::Feed({.kind = engine::InputKind::KeyUp, .text = key});
        loop.Step(0.02f);
    }

    engine::Engine loop;
    engine::Rectangle* canvas;
};
