#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/OrderedMap.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/common/CamLayerCullDistances.h"
#include "game/common/Debugger.h"
#include "game/common/Extensions.h"
#include "game/common/ExtensionsHelper.h"
#include "game/common/Invoker.h"
#include "game/common/KeyedCurveUtility.h"
#include "game/common/ListPool.h"
#include "game/common/Messenger.h"
#include "game/common/ObjectPool.h"
#include "game/common/SGData.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::StartsWith;

namespace {

struct CommonTest : testing::Test {
    Engine engine;
    std::vector<std::string> calls;

    Callable<void()> Note(const std::string& what) {
        return [=, this] { calls.push_back(what); };
    }
    void LoadScene() {
        Scenes::SetSource([](std::string_view) { return std::vector<Ref<SceneObject>>(); });
        Scenes::Load("Next");
        for (int i = 0; i < 3; ++i) engine.Step(0.1f);
    }
    std::vector<std::string> Taken() { return std::exchange(calls, {}); }
};

constexpr GameEvent<Text, int> PlaneSeen{"Plane"};
constexpr GameEvent<float> OtherPlaneSeen{"Plane"};  // an event with the same name by mistake

struct Radio : Component {
    std::vector<std::string> heard;
    void OnPlane(const Text& plane, int level) { heard.push_back(plane.Str() + std::to_string(level)); }
    void OnLeave(const Text&, int) { Messenger::RemoveListener(PlaneSeen, this, &Radio::OnPlane); }
    void OnNumber(float) {}
};

struct Manager : MonoSingletonAC<Manager> {
    inline static int constructed = 0;
    void Construct() override { ++constructed; }
};

}  // namespace

TEST_F(CommonTest, TheBusCallsByNameAndExactTypes) {
    auto* radio = SceneObject::Create("radio")->Add<Radio>();
    Messenger::Broadcast(PlaneSeen, "Kite", 1);
    EXPECT_THROW(Messenger::BroadcastRequired(PlaneSeen, "Kite", 1), Messenger::BroadcastException);
    Messenger::AddListener(PlaneSeen, radio, &Radio::OnLeave);
    Messenger::AddListener(PlaneSeen, radio, &Radio::OnPlane);
    EXPECT_THROW(Messenger::AddListener(OtherPlaneSeen, radio, &Radio::OnNumber),
                 Messenger::ListenerException);
    EXPECT_THROW(Messenger::Broadcast(OtherPlaneSeen, 1.0f), Messenger::BroadcastException);
    // The running broadcast still reaches the listener that was removed.
    Messenger::Broadcast(PlaneSeen, "Kite", 1);
    Messenger::Broadcast(PlaneSeen, "Kite", 2);
    MessengerExtensions::Broadcast_G2("Plane", "Script", 3.0);
    EXPECT_THAT(radio->heard, ElementsAre("Kite1"));
    Messenger::RemoveListener(PlaneSeen, radio, &Radio::OnLeave);
    EXPECT_THROW(Messenger::RemoveListener(PlaneSeen, radio, &Radio::OnLeave), Messenger::ListenerException);
}

TEST_F(CommonTest, ASingletonIsMadeOnDemandAndOnlyOnce) {
    Manager::constructed = 0;
    EXPECT_FALSE(Manager::Exist());
    Manager* first = Manager::Inst();
    EXPECT_EQ(Manager::Inst(), first);
    auto* second = SceneObject::Create("second")->Add<Manager>();
    engine.Step(0.1f);
    EXPECT_EQ(Manager::Inst(), first);
    EXPECT_EQ(Manager::constructed, 1);
    first->Object()->DestroyNow();
    EXPECT_EQ(Manager::Inst(), second) << "which was there already";
    EXPECT_EQ(Manager::constructed, 2);
    LoadScene();
    EXPECT_FALSE(Manager::Exist());
    EXPECT_TRUE(Manager::Inst());
}

TEST_F(CommonTest, TheInvokerRunsCancelsAndHurriesCalls) {
    auto* invoker = KTools::Invoker::Inst();
    invoker->InvokeDelay(Note("late"), 0.3f);
    invoker->InvokeDelay(Note("soon"), 0.1f);
    const int cancelled = invoker->InvokeDelay(Note("cancelled"), 0.1f);
    invoker->InvokeDelay(Note("group"), 5, 7);
    EXPECT_TRUE(invoker->CancelInvokeEvent(cancelled));
    EXPECT_FALSE(invoker->CancelInvokeEvent(cancelled));
    LoadScene();  // this takes 0.3 seconds
    engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("soon", "late"));
    EXPECT_TRUE(invoker->ImmediatelyInvokeEventByGroupId(7));
    EXPECT_THAT(Taken(), ElementsAre("group"));
}

TEST_F(CommonTest, SharedValuesKeepTheirTypeAndScope) {
    SGData::Put("level", 3);
    SGData::Put("name", "Ana", SGData::DataScope::Game);
    EXPECT_EQ(SGData::GetInt("level"), 3);
    EXPECT_EQ(SGData::GetFloat("level", 0.5f), 0.5f);
    LoadScene();
    EXPECT_FALSE(SGData::HasKey("level"));
    EXPECT_EQ(SGData::PopString("name", nullptr, SGData::DataScope::Game), "Ana");
    EXPECT_FALSE(SGData::HasKey("name", SGData::DataScope::Game));
}

TEST_F(CommonTest, APoolHandsOutTheLastReturnedAndForgetsTheDead) {
    SceneObject* pattern = SceneObject::Create("smoke");
    ObjectPool pool(pattern, 4, 3, false);
    EXPECT_EQ(pool.GetAvailabledCount(), 3);
    SceneObject* first = pool.Spawn({1, 2, 3}, Quaternion::Identity);
    EXPECT_TRUE(first->IsActive());
    EXPECT_EQ(first->Position(), Vector3(1, 2, 3));
    EXPECT_TRUE(pool.Unspawn(first));
    EXPECT_FALSE(pool.Unspawn(first));
    EXPECT_EQ(pool.Spawn({}, Quaternion::Identity), first);
    pool.Unspawn(first);
    first->DestroyNow();
    EXPECT_TRUE(pool.Spawn({}, Quaternion::Identity)->IsActive());
    EXPECT_EQ(pool.GetCount(), 2);
    EXPECT_EQ(pool.GetActiveCount(), 1);
    pool.DestroyAll();
    EXPECT_EQ(pool.GetCount(), 0);
}

TEST_F(CommonTest, AComponentPoolHandsOutTheFirstReturned) {
    SceneObject* parent = SceneObject::Create("parked");
    Pool::ObjectPool<Camera> pool(SceneObject::Create("camera")->Add<Camera>(), parent);
    pool.PreInstantiate(2);
    Camera* first = pool.Instantiate({}, Quaternion::Identity, {2, 2, 2});
    Camera* second = pool.Instantiate({}, Quaternion::Identity);
    EXPECT_EQ(first->Object()->Parent(), nullptr);
    pool.Recycle(first);
    pool.Recycle(second);
    EXPECT_EQ(first->Object()->Parent(), parent);
    EXPECT_EQ(pool.Instantiate({}, Quaternion::Identity), first);
    EXPECT_EQ(pool.ActiveCount(), 1);
    pool.Release();
    EXPECT_EQ(pool.Count(), 0);
}

TEST_F(CommonTest, ListsComeBackEmptyWithTheirCapacity) {
    using Lists = Lumet::UGUI::Collections::ListPool<int>;
    auto list = Lists::Get();
    list->assign(100, 1);
    Lists::Recycle(std::move(list));
    EXPECT_THROW(Lists::Recycle(std::move(list)), Error);
    list = Lists::Get();
    EXPECT_THAT(*list, IsEmpty());
    EXPECT_GE(list->capacity(), 100u);
}

TEST_F(CommonTest, TheLogLevelDecidesWhatIsWritten) {
    const Log::Listener listener = [this](const std::string& text, const std::string&, LogType) {
        calls.push_back(text);
    };
    Log::AddListener(listener);
    Debugger::Log("info");
    Debugger::LogFormat("{9}", 1);  // the wrong format is not even read
    Debugger::LogErrorFormat("error {0}", 1);
    Debugger::LogForever("forever");
    Debugger::SetLogLevel(Debugger::LOGLEVEL_LOG);
    Debugger::Log("info");
    Debugger::LogError("error");
    Debugger::SetLogLevel(Debugger::LOGLEVEL_ERROR);
    Log::RemoveListener(listener);
    EXPECT_THAT(calls, ElementsAre("error 1", "forever", "info"));
}

TEST_F(CommonTest, ValuesHaveTextsForTheLog) {
    OrderedMap<Text, std::vector<int>> prices;
    prices["gold"] = {1, 2};
    EXPECT_EQ(Extensions::ToStringExt(prices), "{gold=[1, 2]}");
    EXPECT_EQ(ExtensionsHelper::ListToString(std::vector<int>{5}, true), "[(int)5]");
    auto* keeper = SceneObject::Create("keeper")->Add<CamLayerCullDistances>();
    keeper->LayerCullDistances = {0.5f};
    EXPECT_EQ(Extensions::ToStringExt(Boxed(keeper)),
              "CamLayerCullDistances\nLayerCullDistances=[0.5]\n_camera=null\n");
    EXPECT_THAT(Extensions::ToStringExt(Boxed(keeper->Object())).Str(),
                StartsWith("name:keeper(SceneObject)"));
    const Curve curve{{{0, 1, 0, 2}}};
    EXPECT_EQ(Extensions::ToJson(curve), R"([{"time":0,"value":1,"outTangent":2,"inTangent":0}])");
    EXPECT_EQ(KeyedCurveUtility::FromJson(Extensions::ToJson(curve))->keys[0].outTangent, 2);
}

TEST_F(CommonTest, AClipPlaysInRealTimeWhileTheGameIsPaused) {
    auto* animation = SceneObject::Create("star")->Add<Animation>();
    auto clip = Make<AnimationClip>();
    clip->name = "pop";
    clip->tracks = {{"", PoseValue::Position, {{0, {}}, {0.5f, {1, 0, 0}}}}};
    animation->clips = {clip};
    Time::SetScale(0);
    animation->StartRoutine(Extensions::Play(animation, "pop", false, Note("end")));
    for (int i = 0; i < 5; ++i) engine.Step(0.1f);
    EXPECT_THAT(Taken(), IsEmpty());
    for (int i = 0; i < 3; ++i) engine.Step(0.1f);
    EXPECT_THAT(Taken(), ElementsAre("end"));
    EXPECT_EQ(animation->Object()->Position(), Vector3(1, 0, 0));
}

TEST_F(CommonTest, CornersAndPathsOfSceneObjects) {
    EXPECT_THAT(Extensions::GetCorner(Bounds::Between({}, {1, 2, 3})),
                ElementsAre(Vector3(1, 2, 3), Vector3(), Vector3(1, 0, 0), Vector3(0, 0, 3), Vector3(1, 0, 3),
                            Vector3(0, 2, 3), Vector3(1, 2, 0), Vector3(0, 2, 0)));
    SceneObject* root = SceneObject::Create("a");
    SceneObject* leaf = SceneObject::Create("c", SceneObject::Create("b1", root));
    EXPECT_EQ(Extensions::FindChildByPath(root, "b1.c"), leaf);
    EXPECT_EQ(Extensions::FindFirst(root, Regex("b[0-9]")), leaf->Parent());
    EXPECT_EQ(Extensions::GetDisplayHierarchy(leaf), "a\\b1\\c");
    EXPECT_EQ(Extensions::LocalPositionY(leaf, 4)->Position(), Vector3(0, 4, 0));
}
