/*
 * Turns lines into thin quads, in the world or in pixels. World lines are collected until Drawing
 * takes them into each camera's list with AddLines, and Clear drops them at the end of the frame.
 * The pixel methods skip this store and hand their quads straight to the renderer.
 */
#include "engine/render/DebugDraw.h"

#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "engine/render/Screen.h"

namespace engine {

namespace {
constexpr float LineWidth = 0.002f;  // multiplied by the distance

struct WorldLine {
    Vector3 from;
    Vector3 to;
    Color32 color;
};
std::vector<WorldLine> lines;

void DrawPixels(const std::vector<UiVertex>& vertices, Material* material) {
    UiMesh mesh;
    mesh.vertices = vertices;
    // Corners left over at the end are dropped: 6 vertices give one quad.
    for (uint32_t first = 0; first + 3 < vertices.size(); first += 4)
        for (uint32_t corner : {0, 1, 2, 2, 3, 0}) mesh.indices.push_back(first + corner);
    mesh.material = material;
    UiDraw draw;
    draw.mesh = &mesh;
    // Scaled first, then moved by -1: on a screen 800 pixels wide, x = 0 becomes -1 and x = 800
    // becomes 1.
    const Vector3 scale(2 / static_cast<float>(Screen::Width()), 2 / static_cast<float>(Screen::Height()), 0);
    const Matrix4 toPicture = Matrix4::Translate({-1, -1, 0}) * Matrix4::Scale(scale);
    Renderer::Active().DrawUi({{draw}, toPicture});
}
}  // namespace

void DebugDraw::Line(const Vector3& from, const Vector3& to, const Color& color) {
    // Drawing::Frame returns before Clear while the renderer is not drawing, so lines kept then
    // would pile up.
    if (Renderer::Active().IsDrawing()) lines.push_back({from, to, color.To32()});
}

void DebugDraw::Box(const Vector3& middle, const Vector3& size, const Color& color) {
    Frame(middle - size / 2, middle + size / 2, Matrix4::Identity, color);
}

void DebugDraw::Frame(const Vector3& low, const Vector3& high, const Matrix4& toWorld, const Color& color) {
    const auto corner = [&](int bits) {
        return toWorld.ProjectPoint(
            {bits & 1 ? high.x : low.x, bits & 2 ? high.y : low.y, bits & 4 ? high.z : low.z});
    };
    // Each bit of a corner's number picks the high side of one axis. Going only from a clear bit
    // to a set one gives each of the 12 edges once: corner 1 leads to 3 and 5.
    for (int from = 0; from < 8; ++from)
        for (int to : {from | 1, from | 2, from | 4})
            if (to != from) Line(corner(from), corner(to), color);
}

void DebugDraw::AddLines(DrawList& list, const View& view) {
    if (lines.empty()) return;
    static const Ref<Material> plain = Make<Material>("sprite");
    auto corner = list.AddQuads(*plain, nullptr, lines.size(), 0, 0).begin();
    for (const WorldLine& line : lines) {
        // The cross product turns the quad's broad side to the camera. The width grows with the
        // distance, so that the line looks equally thick near and far: 0.02 units at distance 10.
        const Vector3 across =
            Vector3::Cross(line.to - line.from, view.forward).Normalized() * (LineWidth / 2);
        const Vector3 atFrom = across * view.DistanceTo(line.from), atTo = across * view.DistanceTo(line.to);
        for (const Vector3& place : {line.from - atFrom, line.from + atFrom, line.to + atTo, line.to - atTo})
            *corner++ = {place, line.color, {}};
    }
}

void DebugDraw::Clear() { lines.clear(); }

void DebugDraw::PixelLines(std::span<const Vector3> points, Material* material, const Color& color) {
    std::vector<UiVertex> corners;
    for (size_t i = 0; i + 1 < points.size(); i += 2) {
        const Vector3 way = (points[i + 1] - points[i]).Normalized();
        // At a right angle to the line and half a pixel long, which makes the line one pixel wide.
        const Vector3 across(way.y / 2, -way.x / 2, 0);
        for (const Vector3& place :
             {points[i] - across, points[i] + across, points[i + 1] + across, points[i + 1] - across})
            corners.push_back({place, color.To32(), {}});
    }
    DrawPixels(corners, material);
}

void DebugDraw::PixelQuads(std::span<const Vector3> points, Material* material, const Color& color) {
    std::vector<UiVertex> corners;
    for (const Vector3& point : points) corners.push_back({point, color.To32(), {}});
    DrawPixels(corners, material);
}

}  // namespace engine
