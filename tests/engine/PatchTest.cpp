/*
 * Checks that methods can be replaced at run time, whatever their form: const, static, virtual,
 * constructor, coroutine, or with large or non-trivial values. Each method has a slot, found by
 * its mangled name; a function stored there takes over the calls, and null gives the method back.
 * Replaced fills a slot and empties it at the end of its scope.
 */
#include <gmock/gmock.h>

#include <array>
#include <string>

#include "engine/reflect/PatchSlot.h"

// This file is compiled twice: without optimisation, and as `Quick` with it.
#ifndef LEVEL
#define LEVEL Plain
#endif

namespace LEVEL {

using engine::PatchSlot;

struct Large {
    // At 80 bytes this is returned through memory rather than in registers, which a replacement
    // has to match.
    std::array<int, 20> numbers{};
};

/// Counts how many were destroyed.
struct Guard {
    ~Guard() { ++ended; }
    inline static int ended = 0;
};

class Shape {
public:
    Shape() = default;
    Shape(int size);
    Shape(int width, int height) : Shape(width) { _size *= height; }
    virtual ~Shape() = default;

    int Size() const { return _size; }
    int SizeOr(int otherwise) const;
    static double Ratio(double a, double b) { return a / b; }
    std::string Join(std::string a, const std::string& b) { return a + b; }
    Large Fill(Large large, int from) {
        large.numbers[from] = _size;
        return large;
    }
    int& Reference() { return _size; }
    virtual void Grow(int& by) { _size += by; }
    engine::Routine Turn(int times) {
        for (int i = 0; i < times; ++i) co_await engine::NextFrame();
    }

private:
    int _size = 1;
};

Shape::Shape(int size) : _size(size) {}

int Shape::SizeOr(int otherwise) const {
    const Guard guard;
    try {
        return Size();
    } catch (const std::runtime_error&) {
        return otherwise;
    }
}

#define TEXT_OF(name) #name
// The extra step expands LEVEL first; # alone would give the text "LEVEL".
#define NAME_OF(name) TEXT_OF(name)
#define SLOT(name, mangled) extern PatchSlot name asm("__patch__ZN" mangled)
// Mangled names carry lengths: the first 5 fits both Plain and Quick, and a level with a longer
// name would need another number.
#define INSIDE "5" NAME_OF(LEVEL) "5Shape"
SLOT(constructor, INSIDE "C2Ei");
SLOT(delegating, INSIDE "C2Eii");
SLOT(size, "K" INSIDE "4SizeEv");
SLOT(ratio, INSIDE "5RatioEdd");
// S6_ points back to the string type spelt out before it, so changing the earlier parts of the
// name can shift the number.
SLOT(join, INSIDE "4JoinENSt7__cxx1112basic_stringIcSt11char_traitsIcESaIcEEERKS6_");
SLOT(fill, INSIDE "4FillENS_5LargeEi");
SLOT(reference, INSIDE "9ReferenceEv");
SLOT(grow, INSIDE "4GrowERi");
SLOT(turn, INSIDE "4TurnEi");

/// Replaces a method while the test runs.
template <class Function>
class Replaced {
public:
    Replaced(PatchSlot& slot, Function* function) : _slot(slot) {
        // The cast drops the type, so nothing checks the signature: it must match the method's,
        // with the object as first parameter unless the method is static.
        _slot.replacement = reinterpret_cast<void*>(function);
    }
    Replaced(const Replaced&) = delete;
    // Resets to null, not to an earlier replacement, so two of these on one slot must not overlap.
    ~Replaced() { _slot.replacement = nullptr; }

private:
    PatchSlot& _slot;
};

bool hasTurned = false;
engine::Routine TurnInstead(Shape*, int) {
    hasTurned = true;
    co_await engine::NextFrame();
}

// Two steps again, so that LEVEL is expanded before it is joined, giving each build its own suite.
#define SUITE_OF(level) PatchTest##level
#define SUITE(level) SUITE_OF(level)

TEST(SUITE(LEVEL), ReplacesMethodsOfEveryForm) {
    Shape shape(3);
    {
        const Replaced a(size, +[](const Shape*) { return currentPatchSlot == &size ? 70 : 0; });
        const Replaced b(ratio, +[](double a, double b) { return b / a; });
        const Replaced c(join, +[](Shape*, std::string a, const std::string& b) { return b + a; });
        const Replaced d(
            fill, +[](Shape*, Large large, int from) {
                large.numbers[from + 1] = 9;
                return large;
            });
        static int other = 5;
        const Replaced e(reference, +[](Shape*) -> int& { return other; });
        const Replaced f(grow, +[](Shape*, int& by) { by = 100; });
        EXPECT_EQ(shape.Size(), 70);
        EXPECT_EQ(Shape::Ratio(2, 8), 4);
        // Too long for the string's inner buffer, so the argument owns memory that has to pass
        // through the replacement intact.
        EXPECT_EQ(shape.Join("a text that is too long to be short", "b"),
                  "ba text that is too long to be short");
        EXPECT_THAT(shape.Fill({}, 4).numbers, testing::Contains(9));
        EXPECT_EQ(&shape.Reference(), &other);
        int by = 1;
        shape.Grow(by);
        EXPECT_EQ(by, 100);
    }
    EXPECT_EQ(shape.Size(), 3);
    EXPECT_EQ(shape.Join("a", "b"), "ab");
    EXPECT_EQ(shape.Fill({}, 4).numbers[4], 3);
}

TEST(SUITE(LEVEL), ReplacementsOfConstructorsFollowTheBody) {
    const Replaced a(constructor, +[](Shape* shape, int size) { shape->Reference() += 10 * size; });
    // The body runs first and sets 2, then the replacement adds 20. With two sizes, 22 is
    // multiplied by 3 to give 66.
    EXPECT_EQ(Shape(2).Size(), 22);
    EXPECT_EQ(Shape(2, 3).Size(), 66);
    const Replaced b(delegating, +[](Shape* shape, int, int) { shape->Reference() += 1; });
    EXPECT_EQ(Shape(2, 3).Size(), 67);
}

TEST(SUITE(LEVEL), ReplacesRoutines) {
    const Replaced a(turn, &TurnInstead);
    Shape shape;
    const auto handle = shape.Turn(2).Release();
    handle.resume();
    EXPECT_TRUE(hasTurned);
    // The released handle is the test's to destroy.
    handle.destroy();
}

/// This must work although the compiler knows that the method itself can't throw.
TEST(SUITE(LEVEL), ErrorsOfReplacementsAreCaughtAndCleanedUpAfter) {
    const Replaced a(size, +[](const Shape*) -> int { throw std::runtime_error("bad script"); });
    EXPECT_EQ(Shape().SizeOr(4), 4);
    // Reading the count also resets it, so a repeated run starts from 0.
    EXPECT_EQ(std::exchange(Guard::ended, 0), 1);
}

}  // namespace LEVEL
