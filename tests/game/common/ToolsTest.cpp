/*
 * Tests small helpers: curve measuring, saving of component members, web request pools and visual
 * aids. The curve tests compare formulas with plain numeric sums and differences. RequestTest runs
 * a local TCP server whose answer each test may change, and steps the engine until callbacks have
 * filled the results. AidsTest puts a recording renderer in place, so that a test steps the engine
 * once and then measures what was drawn.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/core/Error.h"
#include "engine/data/Json.h"
#include "engine/input/Input.h"
#include "engine/net/TcpServer.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"
#include "engine/threads/MainThread.h"
#include "game/common/BezierUtils.h"
#include "game/common/DebugDrawEx.h"
#include "game/common/KeyboardMove.h"
#include "game/common/Path.h"
#include "game/common/PixelDrawHelper.h"
#include "game/common/RequestPool.h"
#include "game/common/ScreenRuler.h"
#include "game/common/SerializeMonoObjects.h"
#include "tests/game/StepUntil.h"
#include "tests/game/common/TunedPart.h"

using namespace engine;
using testing::ElementsAre;

TEST(BezierUtils, MeasuresCurvesWhereverTheirPointsLie) {
    const Vector3 curves[][3] = {
        {{0, 0, 0}, {1, 1, 0}, {2, 0, 0}}, {{0, 0, 0}, {1, 5, 2}, {8, -3, 1}},
        {{0, 0, 0}, {1, 0, 0}, {2, 0, 0}},  // an even speed
        {{0, 0, 0}, {1, 0, 0}, {0, 0, 0}},  // turns back
        {{1, 2, 3}, {1, 2, 3}, {4, 2, 3}},  // begins with speed 0
        {{0, 0, 0}, {3, 4, 0}, {3, 4, 0}}, {{1, 1, 1}, {1, 1, 1}, {1, 1, 1}},
    };
    for (const auto& [p0, p1, p2] : curves) {
        // The trace is a distance in points, three for each curve, so 6 means the curve at index
        // 2.
        SCOPED_TRACE(&p0 - &curves[0][0]);
        // The sum of 1000 short chords measures the curve without the formula under test.
        float walked = 0;
        Vector3 last = p0;
        for (int i = 1; i <= 1000; ++i) {
            const Vector3 next = BezierUtils::Bezier2(p0, p1, p2, static_cast<float>(i) / 1000);
            walked += Vector3::Distance(last, next);
            last = next;
        }
        const float length = BezierUtils::Bezier2Length(p0, p1, p2, 1);
        EXPECT_NEAR(length, walked, 0.001f);
        for (const float part : {0.0f, 0.3f, 1.0f}) {
            // The result is measured again instead of comparing t, because t need not be unique:
            // where all three points are equal, every t has length 0.
            const float t = BezierUtils::Bezier2InvertLength(p0, p1, p2, 0.5f, part * length);
            EXPECT_NEAR(BezierUtils::Bezier2Length(p0, p1, p2, t), part * length, 0.0001f);
        }
    }
    const auto& [p0, p1, p2] = curves[0];
    EXPECT_NEAR(BezierUtils::Bezier2Length(p0, p1, p2, 1), 2.29559f, 0.00001f);
    // 99 is longer than the whole curve of about 2.3, so the answer stops at its end, t = 1.
    EXPECT_NEAR(BezierUtils::Bezier2InvertLength(p0, p1, p2, 0.1f, 99), 1, 0.00001f);
}

TEST(BezierUtils, TangentsPointAlongTheCurve) {
    const Vector3 p0(0, 0, 0), p1(1, 5, 2), p2(8, -3, 1), p3(2, 2, 9);
    for (const float t : {0.2f, 0.7f}) {
        // Takes the direction between two points 0.002 apart in t, around the place asked for.
        // Normalizing drops the speed, so just the direction of the tangent is tested.
        const auto step = [&](auto curve, auto... points) {
            return (curve(points..., t + 0.001f) - curve(points..., t - 0.001f)).Normalized();
        };
        EXPECT_LT(Vector3::Angle(BezierUtils::Bezier2Tangent(p0, p1, p2, t),
                                 step(BezierUtils::Bezier2, p0, p1, p2)),
                  0.1f);
        EXPECT_LT(Vector3::Angle(BezierUtils::Bezier3Tangent(p0, p1, p2, p3, t),
                                 step(BezierUtils::Bezier3, p0, p1, p2, p3)),
                  0.1f);
    }
    // A t past the end is held at 1, which gives the last point.
    EXPECT_EQ(BezierUtils::Bezier3(p0, p1, p2, p3, 1.5f), p3);
}

TEST(SerializeMonoObjects, BringsBackWhatWasTuned) {
    Engine engine;
    SceneObject* object = SceneObject::Create("part");
    auto* part = object->Add<TunedPart>();
    EXPECT_TRUE(SerializeMonoObjects::Serialize({}).IsNone());
    const Text saved = SerializeMonoObjects::Serialize(object->Components());
    const Json members = (*Json::Parse(saved))["TunedPart"];
    EXPECT_EQ(members.Size(), 10u) << saved;
    EXPECT_EQ(members["count"], Json(3));
    EXPECT_TRUE(members["title"].IsNull());

    // From here the members get other values, so that an equal text after Deserialize proves that
    // they were brought back and not merely left alone.
    part->count = 0;
    part->speed = 0;
    part->exact = 0;
    part->isLoud = false;
    part->title = "changed";
    part->offset = {};
    part->range = {};
    part->fade = {};
    part->SetWeight(0);
    part->list = {5};
    SerializeMonoObjects::Deserialize(saved);
    EXPECT_EQ(SerializeMonoObjects::Serialize(object->Components()), saved);
    // Equal to the last bit, so the text must carry enough digits of a double.
    EXPECT_EQ(part->exact, 1.0 / 3);
    EXPECT_EQ(part->offset, Vector3(0.04f, -1.26f, 0));
    EXPECT_EQ(part->Weight(), 7);
    // The list was {1} when the text was saved and still holds the later 5: Deserialize leaves
    // lists as they are.
    EXPECT_THAT(part->list, ElementsAre(5));

    // JSON that is no object is passed over quietly, while a value that does not fit or an unknown
    // class name throws.
    SerializeMonoObjects::Deserialize("[1]");
    EXPECT_THROW(SerializeMonoObjects::Deserialize(R"({"TunedPart": {"count": "many"}})"), Error);
    EXPECT_THROW(SerializeMonoObjects::Deserialize(R"({"NoSuchPart": {}})"), Error);
    // Members are saved under the name of their class, so two entries of one class would need the
    // same key.
    EXPECT_THROW(SerializeMonoObjects::Serialize({part, part}), Error);
    // The text that worked above now throws, since the part belongs to an inactive object.
    object->SetActive(false);
    EXPECT_THROW(SerializeMonoObjects::Deserialize(saved), Error);
}

namespace {

struct RequestTest : testing::Test {
    /// Notes the result of a request: its error or its data.
    auto Note() {
        return [this](bool success, const Text& error, const Text& data) {
            results.push_back(success ? "data: " + data : "error: " + error);
        };
    }
    // Waits for at least count results, then steps once more so that a surplus callback can still
    // arrive. The result is true just for the exact number.
    bool WaitForResults(size_t count) {
        StepUntil(engine, [&] { return results.size() >= count; });
        engine.Step(0.01f);
        return results.size() == count;
    }

    Engine engine;
    std::vector<Text> results;
    std::vector<Text> asked;
    Text answer = "200 OK";
    // The server's function uses asked and answer, so they are declared before it and outlive it.
    // Lines come with their "\r": the request line ends in "HTTP/1.1\r", and its text up to the
    // first space is the method.
    TcpServer server{0, [this](const auto& connection, const std::string& line) {
                         if (line.ends_with("HTTP/1.1\r")) asked.push_back(line.substr(0, line.find(' ')));
                         // A line of "\r" alone ends the headers; answering sooner would cut the
                         // request short.
                         if (line != "\r") return;
                         connection->Write("HTTP/1.1 " + answer.Str() + "\r\nConnection: close\r\n\r\nbody");
                         connection->Close();
                     }};
    const Text address = Format("http://127.0.0.1:{0}/", server.Port());
};

}  // namespace

TEST_F(RequestTest, WrappersAreLentAgainWhenTheirRequestHasEnded) {
    WebRequestPool pool(false);
    WebRequestWrapper* first = pool.Spawn();
    EXPECT_TRUE(first->Communicate(address, HttpRequest::Fields{{"a", "b"}}, Note()));
    // A busy wrapper refuses a second request and never calls its callback, which is why just two
    // results are there at the end.
    EXPECT_FALSE(first->Communicate(address, Text(), Note()));
    WebRequestWrapper* second = pool.Spawn();
    EXPECT_NE(second, first);
    EXPECT_TRUE(pool.AnyWebRequestWorking());
    ASSERT_TRUE(WaitForResults(1));
    EXPECT_FALSE(pool.AnyWebRequestWorking());
    EXPECT_EQ(pool.Spawn(), first);

    // With this flag the wrapper leaves the pool once its request has ended, so the next Spawn
    // lends the second one and the count falls to 1.
    first->DestroyAfterDone = true;
    EXPECT_TRUE(first->Communicate(address, Text(""), Note()));
    ASSERT_TRUE(WaitForResults(2));
    EXPECT_EQ(pool.Spawn(), second);
    EXPECT_EQ(pool.GetCount(), 1);
    EXPECT_THAT(results, ElementsAre("data: body", "data: body"));
    // Fields were sent as a POST, and an empty text made the request a GET.
    EXPECT_THAT(asked, ElementsAre("POST", "GET"));
}

TEST_F(RequestTest, OnlyTheStrictOneMindsOtherGoodAnswers) {
    WebRequestPool strict(false);
    SimpleRequestPool simple(false);
    for (const char* each : {"202 Accepted", "404 Not Found"}) {
        answer = each;
        strict.Spawn()->Communicate(address, Text("{}"), Note());
        // The size is read after Communicate, so this counts on the callback coming in a later
        // step and not during the call.
        ASSERT_TRUE(WaitForResults(results.size() + 1));
        simple.Spawn()->Communicate(address, "bytes", Note());
        ASSERT_TRUE(WaitForResults(results.size() + 1));
    }
    // For 202 the strict pool reports an error made of the code and the body, while the simple
    // pool hands over the body. Both refuse 404.
    EXPECT_THAT(results, ElementsAre("error: 202\nbody", "data: body", "error: HTTP error 404",
                                     "error: HTTP error 404"));
}

namespace {

/// Keeps the corners of everything that is drawn.
struct Recorder : NullRenderer {
    Recorder() { SetActive(this); }
    ~Recorder() override { SetActive(nullptr); }

    bool IsDrawing() const override { return true; }
    void Draw(const View&, const DrawList& list) override { Keep(list.Vertices(), Matrix4::Identity); }
    void DrawUi(const UiPass& pass) override {
        for (const UiDraw& draw : pass.draws) Keep(draw.mesh->vertices, pass.toPicture);
    }
    void Keep(const std::vector<UiVertex>& vertices, const Matrix4& toPicture) {
        for (const UiVertex& vertex : vertices) corners.push_back(toPicture.Point(vertex.position));
    }
    // Returns the box around all corners and empties the list, so the next call sees only later
    // drawing. With nothing drawn, at(0) throws.
    Bounds Taken() {
        Bounds all(corners.at(0), {});
        for (const Vector3& corner : std::exchange(corners, {})) all.Include(corner);
        return all;
    }

    std::vector<Vector3> corners;
};

struct AidsTest : testing::Test {
    Engine engine;
    // Declared after the engine, so it becomes the active renderer once the engine exists and
    // steps down before the engine ends.
    Recorder recorder;
    SceneObject* object = SceneObject::Create("eye");
    Camera* camera = object->Add<Camera>();
};

}  // namespace

TEST_F(AidsTest, LinesShowWhatACameraSees) {
    Camera seen;
    seen.SetViewMatrix(Matrix4::Identity);
    seen.isOrthographic = true;
    seen.halfHeight = 2;
    seen.SetAspect(1.5f);
    seen.nearPlane = 1;
    seen.farPlane = 5;
    DebugDrawEx::DrawViewFrustumEx(seen, 0, 1, 0, 0, {});
    engine.Step(0.01f);
    // A frustum has 12 edges, and each is drawn as a strip with four corners.
    EXPECT_EQ(recorder.corners.size(), 12u * 4);
    const Bounds box = recorder.Taken();
    // Half the height is 2 and the aspect 1.5, so the left side lies at -3. The planes at 1 and 5
    // lie at z -1 and -5, as the view looks along negative z.
    EXPECT_LT((box.Min() - Vector3(-3, -2, -5)).Length(), 0.1f);
    EXPECT_LT((box.Max() - Vector3(6, 2, -1)).Length(), 0.1f);
}

TEST_F(AidsTest, TheRulerMeasuresInUnitsOfTheDesign) {
    Screen::SetSize(1280, 720);
    auto* ruler = object->Add<ScreenRuler>();
    ruler->HorizontalLines = {{810}, {2000}};
    engine.Step(0.01f);
    const Bounds lines = recorder.Taken();  // coordinates on the picture go from -1 to 1
    // The design is 1080 units high: 810 / 1080 * 2 - 1 = 0.5. The line at 2000 would lie above
    // the picture and is held at its edge, 1.
    EXPECT_NEAR(lines.Min().y, 0.5f, 0.01f);
    EXPECT_NEAR(lines.Max().y, 1, 0.01f);
    EXPECT_NEAR(lines.Max().x, 1, 0.01f);
    ruler->SetEnabled(false);
    engine.Step(0.01f);
    EXPECT_TRUE(recorder.corners.empty());
}

TEST_F(AidsTest, KeysFly) {
    object->Add<KeyboardMove>();
    // Holds a key for half a second. The step of 0 lets the release take effect without moving the
    // object further.
    const auto press = [&](const char* key) {
        Input::Feed({.kind = InputKind::KeyDown, .text = key});
        engine.Step(0.5f);
        Input::Feed({.kind = InputKind::KeyUp, .text = key});
        engine.Step(0);
    };
    press("Right");
    // Half a second turns by 20 degrees, so the speed is 40 degrees a second.
    EXPECT_LT((object->Angles() - Vector3(0, 20, 0)).Length(), 0.01f);
    object->SetAngles({0, 90, 0});
    press("W");
    // Turned by 90 degrees, the object faces along x, and W carries it 100 units in half a second.
    EXPECT_LT((object->Position() - Vector3(100, 0, 0)).Length(), 0.01f);
}
