/*
 * Checks the bridge between Lua and the C++ classes in both directions: scripts read, write and
 * call the members of a Turret, and C++ calls script functions, either as globals or as
 * replacements that hotfix puts in place of methods. The fixture makes an engine, an environment
 * and one turret for each test; Run executes a chunk, and With does so with that turret as a
 * parameter. Replacements change the class and not one object, so the environment has to be
 * unloaded at the end of a test, or the next would still meet them.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/OrderedMap.h"
#include "engine/script/LuaEnvironment.h"
#include "tests/engine/ScriptFixture.h"

using namespace engine;
using Battle::Turret;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

// The members are built in the order engine, lua, turret and destroyed in reverse. The body of the
// destructor runs before that, so the patches go away while the turret and the engine still exist.
struct ScriptTest : testing::Test {
    ScriptTest() {
        lua->Expose([](const ClassInfo&) { return true; });
        turret->Object()->SetName("first");
    }
    // This unloads whatever environment lua holds by then, as some tests put a new one there.
    ~ScriptTest() override { lua->Unload(); }

    // Gives only the first result, or an empty Boxed if the chunk returns nothing.
    Boxed Run(std::string_view text) {
        const auto results = lua->Run(text);
        return results.empty() ? Boxed() : results.front();
    }
    // The first step only creates a Lua function around the text; the text itself runs in Call,
    // where the parameter turret is bound. It therefore needs no global, and a local turret does
    // not stay behind for later chunks.
    Boxed With(std::string_view text) {
        const auto function = lua->Run("return function(turret) " + std::string(text) + " end").front();
        return function.As<Ref<AnyFunction>>()->Call({turret});
    }

    Engine engine;
    Ref<LuaEnvironment> lua = Make<LuaEnvironment>();
    Ref<Turret> turret = SceneObject::Create("turret")->Add<Turret>();
};

}  // namespace

TEST_F(ScriptTest, ValuesComeAndGoWithTheirTypes) {
    // The nil in the middle keeps its place, so the results after it are not shifted. The last
    // number needs 41 bits and would be lost in an int.
    const auto results = lua->Run("return 1, 2.5, 'text', true, nil, {1, 2}, 1 << 40");
    EXPECT_EQ(results[0].As<int>(), 1);
    EXPECT_EQ(results[1].As<double>(), 2.5);
    EXPECT_EQ(results[2].As<Text>(), "text");
    EXPECT_TRUE(results[3].As<bool>() && results[4].IsNone());
    EXPECT_EQ(results[5].As<std::vector<Boxed>>().size(), 2u);
    EXPECT_EQ(results[6].As<int64_t>(), int64_t(1) << 40);
    // A table with other keys than a plain sequence becomes a map, and its number keys become
    // texts: 7 is found as "7".
    const auto map = Run("return {a = 1, [5] = 2, [7] = 3, b = 4}").As<OrderedMap<Text, Boxed>>();
    EXPECT_EQ(map.find("7")->second.As<int>(), 3);
    EXPECT_THROW(Run("return _G"), LuaException);  // this table contains itself
}

TEST_F(ScriptTest, ReachesMembersOfObjects) {
    // Damage gives 10 * 1.5 = 15, and the ammo of a new turret adds 10.
    EXPECT_EQ(With("return turret.ammo + turret:Damage(10, 1.5)").As<int>(), 25);
    With("turret.ammo = 3; turret.range = 2; turret.label = 'x'; turret.hits = {4, 5}; turret.next = turret");
    EXPECT_EQ(turret->ammo, 3);
    EXPECT_EQ(turret->label, "x");
    EXPECT_THAT(turret->hits, ElementsAre(4, 5));
    EXPECT_EQ(turret->next, turret.Get());
    With("turret.reward = function(level) return level + 1 end");
    EXPECT_EQ(turret->reward(4), 5);
    // Reading an unknown member gives nil instead of an error, and names are case-sensitive:
    // enabled is unknown, while Enabled is used below.
    EXPECT_TRUE(
        With("return turret.next == turret and turret.nothing == nil and turret.enabled == nil").As<bool>());
    EXPECT_EQ(With("turret.Enabled = false; return turret:Object().Name").As<Text>(), "first");
    EXPECT_FALSE(turret->Enabled());
    EXPECT_EQ(With("turret.aim = Vector3(1, 2, 3); return turret:Lead(turret.aim).y").As<double>(), 4);
    With("turret.names = {[3] = 'three'}");
    EXPECT_EQ(turret->names[3], "three");
    // 40000 is more than a signed 16-bit number can hold, so this also shows that the serial is
    // read as unsigned.
    EXPECT_EQ(With("turret.mark = turret.mark .. 'y'; return turret.serial").As<int>(), 40000);
    EXPECT_EQ(turret->mark, "xy");
    EXPECT_TRUE(With("return turret.aim == turret.aim").As<bool>());
    // 70000 is above 65535, the largest uint16_t, and is refused rather than cut down to its lower
    // bits.
    EXPECT_ANY_THROW(With("turret.serial = 70000"));
    EXPECT_ANY_THROW(With("turret.ammo = 'many'"));
    // Unlike reading, writing to an unknown name is an error, so a misspelled assignment cannot
    // pass unnoticed.
    EXPECT_ANY_THROW(With("turret.amno = 1"));
    // A method called through its class takes the object as its first argument, and a SceneObject
    // is not a Turret.
    EXPECT_ANY_THROW(With("return Battle.Turret.Damage(turret:Object(), 1, 1)"));
}

TEST_F(ScriptTest, UsesWhatHoldsAValueLikeThatValue) {
    EXPECT_TRUE(With("return turret.Task == Battle.Mode.Duel").As<bool>());
    // The first assignment gives the mode by its name, the second by its value. Both go through
    // SetValue, which is why turns is 2 below.
    With("turret.Task = 'Sweep' turret.Task = turret.Task");
    EXPECT_EQ(turret->Task.GetValue(), Battle::Mode::Sweep);
    EXPECT_EQ(With("return turret._privateTaskProperty.turns").As<int>(), 2);
    EXPECT_ANY_THROW(With("turret.Task = 'none'"));
}

TEST_F(ScriptTest, ChangesWhatStaticMethodsReturnByReference) {
    Run("Battle.Turret.Depot().count = 70");
    // Reads the 70 that the script wrote into the static depot and leaves 5 there, which the next
    // script must see.
    EXPECT_EQ(std::exchange(Turret::Depot().count, 5), 70);
    EXPECT_EQ(Run("local depot = Battle.Turret.Depot() return depot.count").As<int>(), 5);
    // Assigning to the member copies the depot. The 6 then goes into the copy alone, so the
    // difference is 6 - 5 = 1.
    With("turret.stock = Battle.Turret.Depot() turret.stock.count = 6");
    EXPECT_EQ(turret->stock.count - Turret::Depot().count, 1);
    // The replacement returns a Stock made by the script, with the default count of 3. The global
    // depot must still be usable after the frames below, when the call is long over.
    Run("hotfix(Battle.Turret, 'Depot', function() return Battle.Stock() end) depot = Battle.Turret.Depot()");
    for (int i = 0; i < 3; ++i) engine.Step(0.1f);
    EXPECT_EQ(Run("return depot.count").As<int>(), 3);
}

TEST_F(ScriptTest, AddsAndFindsComponentsByTheirClass) {
    // Get also finds a component by a base class, here Gunnery, and gives nil if the object has
    // none of that class.
    EXPECT_TRUE(With(R"(
        local object = turret:Object()
        local other = SceneObject.Create('other')
        return object:Get(Battle.Turret) == turret and object:Get(Battle.Gunnery) == turret
           and other:Get(Battle.Turret) == nil and other:Add(Battle.Turret) == other:Get(Component))")
                    .As<bool>());
    EXPECT_ANY_THROW(With("turret:Object():Get('nothing')"));
    EXPECT_ANY_THROW(With("turret:Object():Add(Vector3)"));
}

TEST_F(ScriptTest, CallsFunctionsOfTheProgramAndListensToItsEvents) {
    turret->reward = [](int level) { return level * 2; };
    EXPECT_EQ(With("return turret.reward(4)").As<int>(), 8);
    // Ask calls the answer before it returns, so got is already 6 when the script reads it.
    EXPECT_EQ(With("local got turret:Ask(6, function(answer) got = answer end) return got").As<int>(), 6);
    With("turret.fired:Add(function() turret.ammo = 77 end)");
    turret->fired.Invoke();
    EXPECT_EQ(turret->ammo, 77);
    With("turret.struck:Add(function(power) turret.ammo = turret.ammo - power end)");
    turret->struck.Invoke(7);
    EXPECT_EQ(turret->ammo, 70);
}

TEST_F(ScriptTest, CallsMethodsOfEveryForm) {
    // Each digit names the overload that ran. Integer 5 and float 5.0 are told apart, and the text
    // '5' goes to the Text overload although Lua could turn it into a number.
    EXPECT_EQ(
        With("return turret:Twin() .. turret:Twin(5) .. turret:Twin('5') .. turret:Twin(5.0)").As<Text>(),
        "1236");
    EXPECT_TRUE(With("return turret:Find('shell').count == 3 and turret:Find('bomb') == nil").As<bool>());
    EXPECT_EQ(Run("return Battle.Turret.Write({5, 'a', 0.5, true, {1, 2}, {x = 1}})").As<Text>(),
              R"([5,"a",0.5,true,[1,2],{"x":1}])");
}

TEST_F(ScriptTest, MayLeaveOutArgumentsWithDefaults) {
    EXPECT_EQ(Run("return Battle.Turret.Load('shell')").As<Text>(), "shell 1 Sweep");
    EXPECT_EQ(Run("return Battle.Turret.Load('shell', 7)").As<Text>(), "shell 7 Sweep");
    EXPECT_EQ(Run("return Battle.Turret.Load('shell', 7, Battle.Mode.Duel)").As<Text>(), "shell 7 Duel");
    // Without the second argument the hits are {4}, and with it {5}; the two results joined give
    // "45".
    EXPECT_EQ(With("return turret:Twin(turret.aim) .. turret:Twin(turret.aim, {5})").As<Text>(), "45");
    // A nil that is passed does not count as an argument left out: the default stays unused and
    // the conversion to int fails.
    EXPECT_THAT([&] { lua->Run("Battle.Turret.Load('shell', nil)"); },
                ThrowsMessage<LuaException>(HasSubstr("nil cannot be used as int")));
}

TEST_F(ScriptTest, CallsReturnWhatTheMethodWrites) {
    // The method's own result comes first and the written references follow, so the call gives
    // true, 4, 7. The select drops the true.
    EXPECT_EQ(Run("return table.concat({select(2, Battle.Turret.Split(47))}, ' ')").As<Text>(), "4 7");
    EXPECT_TRUE(Run("return Battle.Turret.Split(47, 0, 0)").As<bool>());
    // Reload returns nothing itself, so the changed count becomes the first result: 5 + 1 = 6.
    EXPECT_EQ(With("return turret:Reload(5)").As<int>(), 6);
    EXPECT_EQ(With("return turret:Aim('sea', {4})").As<bool>(), false);
}

TEST_F(ScriptTest, TablesKeepTheTypesOfTheirValues) {
    // The change is made while the table belongs to Lua. TypesOf then shows which C++ types the
    // values have after the way back.
    const auto typesAfter = [&](const std::string& change) {
        return With("local report = turret:Tell() " + change + " return Battle.Turret.TypesOf(report)")
            .As<Text>();
    };
    EXPECT_EQ(typesAfter(""), "Battle::Mode float long List<int> Text double int ");
    // A new value takes the old type where it fits: 9 becomes a float, and 12 / 2 is a float in
    // Lua but whole, so it stays an int.
    EXPECT_EQ(typesAfter("report[1] = 9 report[6] = 12 / 2"), typesAfter(""));
    // Where the value does not fit, the type follows the value: the unknown mode becomes Text, and
    // 0.5 a double. The nil removes entry 4, which leaves six types.
    EXPECT_EQ(typesAfter("report[0] = 'no mode' report[3] = {{a = 'x'}} report[4] = nil report[6] = 0.5"),
              "Text float long List<engine::Boxed> double double ");
}

TEST_F(ScriptTest, ReachesStaticMembersOfAllBases) {
    EXPECT_EQ(With("return Battle.Turret.Reach(4) + turret.Reach(1)").As<int>(), 10);
    // Values after the mark are gathered into the list, and the next line passes the same
    // parameter as one table.
    EXPECT_EQ(Run("return Battle.Turret.Join('-', 1, 'two', 3.5)").As<Text>(), "1-two-3.5");
    EXPECT_EQ(Run("return Battle.Turret.Join('-', {1, 2})").As<Text>(), "1-2");
    // Reach is declared in Gunnery, yet it can be replaced through Turret. Passing nil instead of
    // a function brings its own body back.
    lua->Run("hotfix(Battle.Turret, 'Reach', function(height) return -height end)");
    EXPECT_EQ(Turret::Reach(4), -4);
    lua->Run("hotfix(Battle.Turret, 'Reach', nil)");
    EXPECT_EQ(Turret::Reach(4), 8);
}

TEST_F(ScriptTest, WaitsAndGoesOn) {
    With(R"(
        turret:CallLater(function() turret.ammo = 1 end, 0.2, 0)
        turret:StartRoutine(function()
            coroutine.yield(RealSeconds(0.2))
            turret.serial = 1
            coroutine.yield(turret:Fire(2))
            turret.serial = 2
        end)
    )");
    // After 0.15 seconds neither wait of 0.2 is over; the second step brings the time to 0.3 and
    // ends both.
    engine.Step(0.15f);
    EXPECT_THAT(std::pair(turret->ammo, turret->serial), testing::Pair(10, 40000));
    engine.Step(0.15f);
    EXPECT_EQ(turret->serial, 1);
    for (int i = 0; i < 2; ++i) engine.Step(0.1f);
    // The final ammo is 1 less one shot, so the other shot of Fire(2) came before the delayed
    // function set ammo to 1. The serial becomes 2 only when the whole of Fire has ended.
    EXPECT_THAT(std::pair(turret->ammo, turret->serial), testing::Pair(0, 2));
}

TEST_F(ScriptTest, CannotReachBeyondTheProgram) {
    EXPECT_TRUE(Run("return io == nil and os.execute == nil and package.loadlib == nil").As<bool>());
    EXPECT_ANY_THROW(Run("return require('io').open('x')"));
    EXPECT_TRUE(With("return getmetatable(turret) == false and debug.getregistry == nil").As<bool>());
    // string.dump gives a binary chunk, which load must refuse by returning nil; only source text
    // is accepted.
    EXPECT_TRUE(Run("return load(string.dump(function() end)) == nil").As<bool>());
}

TEST_F(ScriptTest, ReachesExposedClassesByName) {
    EXPECT_EQ(Run("return Battle.Turret.Price(3) + Battle.Mode.Sweep").As<int>(), 601);
    EXPECT_EQ(Run("return Battle.Turret().ammo").As<int>(), 10);
    EXPECT_TRUE(Run("return NoSuchClass == nil").As<bool>());
    EXPECT_TRUE(With("return turret.Secret == nil").As<bool>());
    // With true as the second argument private members are reachable too, so Secret works below.
    // The filter hides the name Battle.Turret, but a turret that a script is given still has its
    // members.
    lua->Expose([](const ClassInfo& type) { return type.SimpleName() != "Turret"; }, true);
    EXPECT_TRUE(Run("return Battle.Turret == nil").As<bool>());
    EXPECT_EQ(With("return turret:Secret()").As<int>(), 42);
}

TEST_F(ScriptTest, ErrorsNameTheirPlace) {
    // Returns a function instead of running the text, because ThrowsMessage makes the call itself.
    const auto run = [&](const char* text) { return [=, this] { lua->Run(text, "main"); }; };
    EXPECT_THAT(run("local x = 1\nerror('broken')"),
                ThrowsMessage<LuaException>(HasSubstr("main:2: broken")));
    EXPECT_THAT(run("return +"), ThrowsMessage<LuaException>(HasSubstr("main:1:")));
    // Compares the whole message and not a part, so its prefix, place and wording are all fixed
    // here.
    EXPECT_THAT(run("Battle.Turret.Price('x')"),
                ThrowsMessage<LuaException>("LuaException: main:1: string cannot be used as int"));
    EXPECT_THAT(run("\nBattle.Turret().amno = 1"), ThrowsMessage<LuaException>(HasSubstr("main:2: ")));
    // The error value is a table without any text, and still has to arrive as a LuaException.
    EXPECT_THROW(run("error({})")(), LuaException);
    EXPECT_ANY_THROW(With("turret:Twin({})"));
}

TEST_F(ScriptTest, ModulesRunOnceAndGlobalsKeepTheEnvironment) {
    int loads = 0;
    lua->SetLoader([&](std::string_view name) {
        // Counts each request before it chooses. An empty text means that there is no such module,
        // which makes the require of 'other' below fail.
        return ++loads, name == std::string_view("main")
                            ? Text("count = (count or 0) + 1; function Medal(a, b) return a - b + count end")
                            : Text();
    });
    lua->Run("require 'main' require 'main'");
    EXPECT_EQ(loads, 1);
    auto medal = lua->Global<int(int, float)>("Medal");
    EXPECT_FALSE(lua->Global<void()>("Missing"));
    // The fixture gets a new environment while old keeps the first one. The function still runs
    // with its own globals: 5 - 2 + 1 = 4, where 1 is the count from the single load.
    const Ref<LuaEnvironment> old = std::exchange(lua, Make<LuaEnvironment>());
    EXPECT_EQ(medal(5, 2), 4);
    EXPECT_ANY_THROW(old->Run("require 'other'"));
}

TEST_F(ScriptTest, GlobalsTakeObjectsEnumsAndTexts) {
    // The mode acts as its number in arithmetic, so 3 * 2 gives the ammo of 6 below.
    lua->Run("function Tune(t, mode, x) t.ammo = x * mode return Battle.Mode.Sweep end Id = tostring");
    const auto tune = lua->Global<Battle::Mode(Turret*, Battle::Mode, float)>("Tune");
    EXPECT_EQ(tune(turret, Battle::Mode::Duel, 3), Battle::Mode::Sweep);
    EXPECT_EQ(turret->ammo, 6);
    EXPECT_EQ(lua->Global<std::string(Boxed)>("Id")(5), "5");
}

TEST_F(ScriptTest, AScriptMayEndItsOwnEnvironment) {
    // Replaces the fixture's environment in the middle of a call from a script of that
    // environment. The script must still finish and add its 1.
    turret->reward = [this](int) { return lua = Make<LuaEnvironment>(), 1; };
    With("mine = turret");
    EXPECT_EQ(Run("return mine.reward(1) + 1").As<int>(), 2);
}

TEST_F(ScriptTest, ReplacesMethodsUntilItIsUnloaded) {
    lua->Run(R"(
        hotfix(Battle.Turret, {
            Damage = function(self, power, factor) return power + self.ammo end,
            Describe = function(self, prefix) return prefix .. ' patched' end,
            Price = function(level) return -level end,
            Lead = function(self, way) way.x = 7; return way end,
            Label = function(self) return 'new label' end,
            Twin = function(self, x) return x or 9 end,
        })
    )");
    EXPECT_EQ(turret->Damage(1, 2), 11);
    EXPECT_EQ(turret->Describe("a"), "a patched");
    EXPECT_EQ(Turret::Price(3), -3);
    EXPECT_EQ(turret->Lead({}), Vector3(7, 0, 0));
    EXPECT_EQ(turret->Label(), "new label");
    EXPECT_EQ(turret->Twin() + turret->Twin(5), 14);
    // Takes back this one patch, so Damage gives 1 * 2 again, while the others last until Unload.
    lua->Run("hotfix(Battle.Turret, 'Damage', nil)");
    EXPECT_EQ(turret->Damage(1, 2), 2);
    lua->Unload();
    EXPECT_EQ(turret->Describe("a"), "a turret");
}

TEST_F(ScriptTest, ReplacementsShareStateAndWriteIntoArguments) {
    lua->Run(R"(
        hotfix(Battle.Turret, {
            Secret = function(self) self._secret = self._secret + 1 return self._secret end,
            Reload = function(self, count) return count + self:Secret() end,
            Aim = function(self, where, found) found[2] = 5 return true end,
        })
        hotfix(Battle.Calc, 'Add', function(self, a, b) kept = self self.base = 100 return self.base + a end)
    )");
    int count = 1;
    turret->Reload(count);
    EXPECT_EQ(count, 44);
    std::vector<int> found = {4};
    EXPECT_TRUE(turret->Aim("sea", found));
    EXPECT_THAT(found, ElementsAre(4, 5));
    // This object lives on the stack and has no count of references. The script may change it
    // during the call, but using the kept self afterwards is an error.
    Battle::Calc calc;
    EXPECT_EQ(calc.Add(1, 2), 101);
    EXPECT_EQ(calc.base, 100);
    EXPECT_ANY_THROW(Run("return kept.base"));
}

TEST_F(ScriptTest, ReferencesToResultsOutliveOtherCalls) {
    lua->Run("hotfix(Battle.Turret, 'Label', function(self) n = (n or 0) + 1 return 'label ' .. n end)");
    // Label returns a reference, so the text made by a replacement needs a place to stay. A
    // thousand further results must not overwrite the first.
    const Text& first = turret->Label();
    for (int i = 0; i < 1000; ++i) turret->Label();
    EXPECT_EQ(first, "label 1");
}

TEST_F(ScriptTest, UnloadingLeavesThePatchesOfOthers) {
    lua->Run("hotfix(Battle.Turret, 'Damage', function() return 1 end)");
    const auto other = Make<LuaEnvironment>();
    other->Run("hotfix('Battle.Turret', 'Damage', function() return 2 end)");
    // The later patch comes from other and stays when lua is unloaded. Only after both are gone
    // does the method give 9 * 9 = 81.
    lua->Unload();
    EXPECT_EQ(turret->Damage(9, 9), 2);
    other->Unload();
    EXPECT_EQ(turret->Damage(9, 9), 81);
}

TEST_F(ScriptTest, ReplacesConstructorsAndRoutines) {
    lua->Run(R"(
        hotfix(Battle.Turret, 'Turret', function(self) self.ammo = self.ammo + 1 end)
        hotfix(Battle.Turret, 'Fire', function(self, times)
            self.ammo = 100
            coroutine.yield(Seconds(0.2))
            self.ammo = 200
        end)
    )");
    // The constructor's own body runs first and sets 10, then the replacement adds 1.
    EXPECT_EQ(SceneObject::Create("other")->Add<Turret>()->ammo, 11);
    turret->StartRoutine(turret->Fire(1));
    // No step has passed yet: StartRoutine runs the routine at once up to its first yield.
    EXPECT_EQ(turret->ammo, 100);
    engine.Step(0.15f);
    EXPECT_EQ(turret->ammo, 100);
    engine.Step(0.15f);
    EXPECT_EQ(turret->ammo, 200);
}

TEST_F(ScriptTest, RefusesToPatchWhatHasNoHookOrIsNotAllowed) {
    const auto run = [&](const char* text) { return [=, this] { lua->Run(text); }; };
    EXPECT_THAT(run("hotfix(Battle.Turret, 'Nothing', print)"),
                ThrowsMessage<LuaException>(HasSubstr("no field __Hotfix")));
    EXPECT_THAT(run("hotfix(NoClass, 'Nothing', print)"),
                ThrowsMessage<LuaException>(HasSubstr("no field __Hotfix")));
    EXPECT_THAT(run("hotfix(SceneObject, 'SetActive', print)"),
                ThrowsMessage<LuaException>(HasSubstr("no field __Hotfix")));
    // A class that this filter refuses gives the same message as a missing method, so the script
    // sees no difference.
    lua->SetPatchable([](const ClassInfo& type) { return type.SimpleName() != "Turret"; });
    EXPECT_THAT(run("hotfix(Battle.Turret, 'Damage', print)"),
                ThrowsMessage<LuaException>(HasSubstr("no field __Hotfix")));
}

TEST_F(ScriptTest, ReplacedTablesKeepTheirRows) {
    lua->Run(R"(hotfix(Battle.Turret, 'Find', function(self, name)
        if name == 'none' then return nil end
        local row = Battle.Stock()
        row.name, row.count = name, (count or 0)
        return row
    end))");
    const Battle::Stock* bomb = turret->Find("bomb");
    EXPECT_EQ(turret->Find("none"), nullptr);
    turret->Find("shell");
    for (int i = 0; i < 3; ++i) engine.Step(0.1f);
    EXPECT_EQ(bomb->name, "bomb");
    Run("count = 7");
    // The script builds a new Stock on each call, yet the caller gets the same address for the
    // same name, with the new count written into it. Pointers kept from earlier calls thus stay
    // valid and up to date.
    EXPECT_EQ(turret->Find("bomb"), bomb);
    EXPECT_EQ(bomb->count, 7);
}

TEST_F(ScriptTest, NothingRunsForEver) {
    const auto run = [&](const char* text) { return [=, this] { lua->Run(text, "main"); }; };
    const auto isEnded = ThrowsMessage<LuaException>(HasSubstr("too long"));
    EXPECT_THAT(run("\nwhile true do end"), ThrowsMessage<LuaException>(HasSubstr("main:2: ")));
    // Catching the error must not help: if pcall could swallow it for good, the outer loop would
    // go on without end. The next case tries the same with coroutines.
    EXPECT_THAT(run("while true do pcall(function() while true do end end) end"), isEnded);
    EXPECT_THAT(run("while true do coroutine.wrap(function() while true do end end)() end"), isEnded);
    lua->Run("function Later() while true do end end");
    EXPECT_THAT([&] { lua->Global<void()>("Later")(); }, isEnded);
    lua->Run("hotfix(Battle.Turret, 'Damage', function() while true do end end)");
    // The replacement overruns during this very call, which then falls back to the method's own
    // body: 1 * 2 = 2.
    EXPECT_EQ(turret->Damage(1, 2), 2) << "the method has its own body again";
}

TEST_F(ScriptTest, NothingFillsTheMemory) {
    const auto run = [&](const char* text) { return [=, this] { lua->Run(text); }; };
    lua->Run(
        "function Gather() local all = {} while true do all[#all + 1] = string.rep('x', 100000) end end");
    EXPECT_THAT(run("Gather()"), ThrowsMessage<LuaException>(HasSubstr("too much memory")));
    // A single request of 100 MiB fails at once and has a message of its own, unlike the slow
    // growth above.
    EXPECT_THAT(run("return string.rep('x', 100 << 20)"),
                ThrowsMessage<LuaException>(HasSubstr("not enough memory")));
    // This makes 100 million bytes in all, but each text is garbage after its turn, so the limit
    // must count what is kept and not what was ever allocated.
    lua->Run("for i = 1, 1000 do local text = string.rep('x', 100000) end");  // nobody keeps these
    lua->Run("hotfix(Battle.Turret, {Reload = Gather, Turret = Gather})");
    int count = 1;
    turret->Reload(count);
    // The replacement ran out of memory, and the method's own body did the work: 1 + 1 = 2.
    EXPECT_EQ(count, 2);
    EXPECT_EQ(SceneObject::Create("other")->Add<Turret>()->ammo, 10);
    lua->Run("hotfix(Battle.Turret, 'Fire', function() coroutine.yield(NextFrame()) Gather() end)");
    turret->StartRoutine(turret->Fire(1));
    for (int i = 0; i < 3; ++i) engine.Step(0.1f);
    // The replacement fails only after its first yield, and still the own body of Fire(1) takes
    // its one shot: 10 - 1 = 9.
    EXPECT_EQ(turret->ammo, 9);
}

TEST_F(ScriptTest, AnErrorInAPatchReachesTheCaller) {
    lua->Run("hotfix(Battle.Turret, 'Damage', function() error('bad patch') end)");
    // An ordinary error is passed on to the C++ caller, unlike overrunning time or memory, where
    // the method's own body takes over.
    EXPECT_THAT([&] { turret->Damage(1, 1); }, ThrowsMessage<LuaException>(HasSubstr("bad patch")));
    lua->Run("hotfix(Battle.Turret, 'Damage', function() return 'no number' end)");
    EXPECT_THAT([&] { turret->Damage(1, 1); }, ThrowsMessage<LuaException>(HasSubstr("chunk:1: its result")));
}
