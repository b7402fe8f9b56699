/*
 * Supplies records, enumerations and components for tests to fill from text. Sample gathers the
 * harder cases in one class: it inherits through two class templates and takes a second base
 * without data, and its fields range from plain numbers to lists of records, a map, references and
 * a record that nests itself. SampleKeeper collects the samples below its own object, and the
 * methods of Blast leave a trace that shows they were called.
 */
#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/Format.h"
#include "engine/maths/Color.h"
#include "engine/scene/SceneObject.h"

// Classes for tests that need the tables of classes.

enum class Medal { Bronze = 1, Gold = 3 };

struct Reward {
    engine::Text title;
    int amount = 0;
};

enum class Rank : uint8_t { Low, High = 200 };

/// A record that contains others of its own type.
struct Branch {
    engine::Text name;
    std::vector<Branch> branches;
};

class INamed {
public:
    virtual ~INamed() = default;
    virtual engine::Text Name() const = 0;
};

class AnyBound {
public:
    virtual ~AnyBound() = default;
};

/// A value of a page that its view shows.
template <class T>
class Bound : public AnyBound {
public:
    T value{};
};

template <class T>
class PageOf : public engine::Component {
public:
    engine::Ref<T> model;
    int Depth() const { return _depth; }
    void SetDepth(int depth) { _depth = depth; }

private:
    // A template's "depth = 4" ends up here although the field is private: SetDepth and Depth are
    // the public way in and out.
    int _depth = 1;
};

template <class T>
class WindowOf : public PageOf<T> {
public:
    static engine::Text Frame() { return "frame"; }
    int width = 5;
};

class Sample : public WindowOf<engine::SceneObject>, public INamed {
public:
    enum class Mode { Quiet, Loud };

    int count = 2;
    engine::Text title;
    Medal medal = Medal::Bronze;
    Mode mode = Mode::Quiet;
    engine::Vector3 way;
    engine::Color color;
    std::vector<Reward> rewards;
    engine::OrderedMap<engine::Text, float> prices;
    engine::Ref<engine::SceneObject> target;
    Bound<int> gold;
    std::vector<engine::Ref<Sample>> friends;
    std::vector<Branch> branches;

    int Add(int a, int b) const { return a + b; }
    void Double(int& value) const { value *= 2; }
    engine::Text Join(const engine::Text& a, std::string_view b) { return a + b; }
    engine::SceneObject* Follow(engine::SceneObject* object) { return target = object; }
    static int Twice(int value) { return value * 2; }
    engine::Text Name() const override { return title; }
    const char* Describe(const std::string& what, engine::Boxed value) {
        // The result points into title and not into a temporary, so it is good until title is next
        // changed.
        title = what + (value.Is<int>() ? " int" : " other");
        return title.CStr();
    }
    engine::Text Fill(const engine::Text& pattern, const std::vector<engine::FormatArgument>& values) {
        return engine::FormatWith(pattern, values);
    }
    void Twin() {}
    void Twin(int) {}

private:
    void Hidden() { count = _secret; }
    int _secret = 100;
};

/// Finds the samples below its object when the template is read.
class SampleKeeper : public engine::Component {
public:
    std::vector<engine::Ref<Sample>> samples;
    void OnFilled() override {
        // Emptied first, so that a second call does not list the samples twice.
        samples.clear();
        for (Sample* sample : Object()->GetAllInChildren<Sample>()) samples.push_back(sample);
    }
};

/// An effect whose methods are called by an animation clip.
class Blast : public engine::Component {
public:
    int flashes = 0;
    void Flash() { ++flashes; }
    void Vanish() { Object()->SetActive(false); }
    void Twin() { ++flashes; }
};
