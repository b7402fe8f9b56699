#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Log.h"
#include "engine/script/LuaEnvironment.h"
#include "tests/engine/ScriptFixture.h"

using namespace engine;
using Battle::Turret;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

struct ScriptTest : testing::Test {
    ScriptTest() {
        lua->Expose([](const ClassInfo&) { return true; });
        turret->Object()->SetName("first");
    }
    ~ScriptTest() override { lua->Unload(); }

    Boxed Run(std::string_view text) {
        const auto results = lua->Run(text);
        return results.empty() ? Boxed() : results.front();
    }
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
    const auto results = lua->Run("return 1, 2.5, 'text', true, nil, {1, 2}, 1 << 40");
    EXPECT_EQ(results[0].As<int>(), 1);
    EXPECT_EQ(results[1].As<double>(), 2.5);
    EXPECT_EQ(results[2].As<Text>(), "text");
    EXPECT_TRUE(results[3].As<bool>() && results[4].IsNone());
    EXPECT_EQ(results[5].As<std::vector<Boxed>>().size(), 2u);
    EXPECT_EQ(results[6].As<int64_t>(), int64_t(1) << 40);
}

TEST_F(ScriptTest, ReachesMembersOfObjects) {
    EXPECT_EQ(With("return turret.ammo + turret:Damage(10, 1.5)").As<int>(), 25);
    With("turret.ammo = 3; turret.range = 2; turret.label = 'x'; turret.hits = {4, 5}; turret.next = turret");
    EXPECT_EQ(turret->ammo, 3);
    EXPECT_EQ(turret->label, "x");
    EXPECT_THAT(turret->hits, ElementsAre(4, 5));
    EXPECT_EQ(turret->next, turret.Get());
    With("turret.reward = function(level) return level + 1 end");
    EXPECT_EQ(turret->reward(4), 5);
    EXPECT_TRUE(
        With("return turret.next == turret and turret.nothing == nil and turret.enabled == nil").As<bool>());
    EXPECT_EQ(With("turret.Enabled = false; return turret:Object():Name()").As<Text>(), "first");
    EXPECT_FALSE(turret->Enabled());
    EXPECT_EQ(With("return turret:Lead(turret.aim).x").As<double>(), 0);
    EXPECT_EQ(With("turret.mark = turret.mark .. 'y'; return turret.serial").As<int>(), 40000);
    EXPECT_EQ(turret->mark, "xy");
    EXPECT_TRUE(With("return turret.aim == turret.aim").As<bool>());
    EXPECT_ANY_THROW(With("turret.serial = 70000"));
    EXPECT_ANY_THROW(With("turret.ammo = 'many'"));
    EXPECT_ANY_THROW(With("turret.amno = 1"));
}

TEST_F(ScriptTest, ReachesExposedClassesByName) {
    EXPECT_EQ(Run("return Battle.Turret.Price(3) + Battle.Mode.Sweep").As<int>(), 601);
    EXPECT_EQ(Run("return Battle.Turret().ammo").As<int>(), 10);
    EXPECT_TRUE(Run("return NoSuchClass == nil").As<bool>());
    EXPECT_TRUE(With("return turret.Secret == nil").As<bool>());
    lua->Expose([](const ClassInfo& type) { return type.SimpleName() != "Turret"; }, true);
    EXPECT_TRUE(Run("return Battle.Turret == nil").As<bool>());
    EXPECT_EQ(With("return turret:Secret()").As<int>(), 42);
}

TEST_F(ScriptTest, ErrorsNameTheirPlace) {
    const auto run = [&](const char* text) { return [=, this] { lua->Run(text, "main"); }; };
    EXPECT_THAT(run("local x = 1\nerror('broken')"),
                ThrowsMessage<LuaException>(HasSubstr("main:2: broken")));
    EXPECT_THAT(run("return +"), ThrowsMessage<LuaException>(HasSubstr("main:1:")));
    EXPECT_THAT(run("Battle.Turret.Price('x')"),
                ThrowsMessage<LuaException>(HasSubstr("cannot be used as int")));
}

TEST_F(ScriptTest, ModulesRunOnceAndGlobalsKeepTheEnvironment) {
    int loads = 0;
    lua->SetLoader([&](std::string_view name) {
        return ++loads, name == std::string_view("main")
                            ? Text("count = (count or 0) + 1; function Medal(a, b) return a - b + count end")
                            : Text();
    });
    lua->Run("require 'main' require 'main'");
    EXPECT_EQ(loads, 1);
    auto medal = lua->Global<int(int, float)>("Medal");
    EXPECT_FALSE(lua->Global<void()>("Missing"));
    const Ref<LuaEnvironment> old = std::exchange(lua, Make<LuaEnvironment>());
    EXPECT_EQ(medal(5, 2), 4);
    EXPECT_ANY_THROW(old->Run("require 'other'"));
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
    lua->Run("hotfix(Battle.Turret, 'Damage', nil)");
    EXPECT_EQ(turret->Damage(1, 2), 2);
    lua->Unload();
    EXPECT_EQ(turret->Describe("a"), "a turret");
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
    EXPECT_EQ(SceneObject::Create("other")->Add<Turret>()->ammo, 11);
    turret->StartRoutine(turret->Fire(1));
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
    EXPECT_THAT(run("hotfix(SceneObject, 'SetActive', print)"),
                ThrowsMessage<LuaException>(HasSubstr("no field __Hotfix")));
    LuaEnvironment::SetPatchable([](const ClassInfo& type) { return type.SimpleName() != "Turret"; });
    EXPECT_THAT(run("hotfix(Battle.Turret, 'Damage', print)"),
                ThrowsMessage<LuaException>(HasSubstr("no field __Hotfix")));
    LuaEnvironment::SetPatchable(nullptr);
}

TEST_F(ScriptTest, AnErrorInAPatchReachesTheCaller) {
    lua->Run("hotfix(Battle.Turret, 'Damage', function() error('bad patch') end)");
    EXPECT_THAT([&] { turret->Damage(1, 1); }, ThrowsMessage<LuaException>(HasSubstr("bad patch")));
    lua->Run("hotfix(Battle.Turret, 'Damage', function() return 'no number' end)");
    EXPECT_THROW(turret->Damage(1, 1), LuaException);
}
