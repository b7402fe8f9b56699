/*
 * Provides the script tests with a small set of classes whose members cover many shapes of
 * binding: overloads, default arguments, output references, statics, private members, a base
 * class, routines and a value behind a getter. Turret is the centre: it inherits the static
 * methods of Gunnery and holds a Stock and a Dial. The bodies are tiny and return telling numbers,
 * so a test can see from a result which body ran and with which arguments.
 */
#pragma once

#include "engine/core/Event.h"
#include "engine/data/Format.h"
#include "engine/data/Json.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/ControlEvent.h"

namespace Battle {

enum class Mode { Duel = 2, Sweep = 301 };

/// A record in a table.
struct Stock {
    engine::Text name = "shell";
    int count = 3;
};

/// A class without a count of references.
class Calc {
public:
    int base = 1;
    int Add(int a, int b) const { return base + a + b; }
};

/// Holds a value and tells when it changes, like those that pages show.
class Dial {
public:
    int turns = 0;
    const Mode& GetValue() const { return _mode; }
    void SetValue(Mode mode, bool quietly = false) {
        _mode = mode;
        // Each call that is not quiet counts, even if the mode stays the same, so turns tells how
        // often the setter ran.
        turns += !quietly;
    }

private:
    Mode _mode = Mode::Duel;
};

/// Other things that turrets can do.
class Gunnery {
public:
    virtual ~Gunnery() = default;
    static int Reach(int height) { return height * 2; }
    static engine::Text Join(const engine::Text& mark, const std::vector<engine::Boxed>& values) {
        engine::Text joined;
        for (const engine::Boxed& value : values)
            joined += (joined.IsNone() ? engine::Text() : mark) + engine::ToText(*value.Type(), value.Data());
        return joined;
    }
};

/// A class that scripts use and patch.
class Turret : public engine::Component, public Gunnery {
public:
    // Runs after the member initializers, so a new turret starts with 10 and not with the 0 given
    // below.
    Turret() { ammo = 10; }

    int ammo = 0;
    float range = 1.5f;
    engine::Text label;
    std::string mark = "x";
    uint16_t serial = 40000;
    engine::Vector3 aim;
    std::vector<int> hits;
    engine::Ref<Turret> next;
    engine::Callable<int(int)> reward;
    engine::ClickEvent fired;
    engine::Event<int> struck;
    std::map<int, std::string> names;
    Stock stock;
    Dial Task;

    // There is one depot for the whole process, so a count written by one test is still there in
    // the next.
    static Stock& Depot() {
        static Stock depot;
        return depot;
    }
    int Damage(int power, float factor) const { return static_cast<int>(static_cast<float>(power) * factor); }
    virtual engine::Text Describe(engine::Text prefix) { return prefix + " turret"; }
    const engine::Text& Label() const { return label; }
    void Reload(int& count) { count += 1; }
    bool Aim(const engine::Text& where, std::vector<int>& found) { return false; }
    static bool Split(int number, int& tens, int& rest) {
        // The comma operators write both outputs before the result is taken: 47 gives 4, 7 and
        // true, but 7 gives 0, 7 and false.
        return tens = number / 10, rest = number % 10, tens > 0;
    }
    using Report = std::map<uint8_t, engine::Boxed>;
    Report Tell() const {
        return {{0, Mode::Sweep}, {1, range}, {2, int64_t(5)}, {3, hits}, {4, mark}, {5, 1.0}, {6, 7}};
    }
    static engine::Text TypesOf(const Report& report) {
        engine::Text types;
        for (const auto& [key, value] : report) types += engine::TypeName(*value.Type()) + " ";
        return types;
    }
    void Ask(int question, engine::Callable<void(int)> answer) { answer(question); }
    engine::Vector3 Lead(engine::Vector3 way) const { return way * 2; }
    template <class Target>  // scripts call the method above
    engine::Vector3 Lead(const Target& target) const {
        return Lead(target.Position());
    }
    static int Price(int level) { return level * 100; }
    static engine::Text Load(const engine::Text& what, int count = 1, Mode mode = Mode::Sweep) {
        return engine::Format("{0} {1} {2}", what, count, mode);
    }
    int Twin() { return 1; }
    int Twin(const engine::Text& text) { return 3; }  // numbers would fit here, too
    int Twin(float) { return 6; }
    int Twin(int) { return 2; }
    // Returns the first of the hits, so the list must not be empty.
    int Twin(engine::Vector3 aim, const std::vector<int>& hits = {4}) { return hits[0]; }
    // The pointer leads into this turret and must not be used after the turret is gone.
    const Stock* Find(const engine::Text& name) const { return name == stock.name ? &stock : nullptr; }
    static engine::Text Write(const std::vector<engine::Json>& values) {
        return engine::Json(values).Write();
    }
    engine::Routine Fire(int times) {
        for (int i = 0; i < times; ++i) {
            // The shot comes before the wait, so Fire(2) takes one at its start and one a frame
            // later.
            --ammo;
            co_await engine::NextFrame();
        }
    }

private:
    int _secret = 42;
    int Secret() const { return _secret; }
};

}  // namespace Battle
