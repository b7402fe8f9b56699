/*
 * Builds aircraft, an island, a sea plate and several pictures out of arithmetic alone. The
 * aircraft and the island collect coloured triangles in a Shapes object, where bodies and plates
 * come down to AddTriangle, and Finish hands over the mesh. AddTriangle turns each triangle
 * outwards, so callers needn't mind the corner order but must name a point on the inner side.
 * Coast shapes both the island and the shore picture, so their outlines agree. Random parts come
 * from seeds, so equal arguments give equal results.
 */
#include "tools/shot/Shapes.h"

#include "engine/maths/Random.h"

namespace engine {

// If the normal points towards inside, it is negated and b and c change places, so winding and
// normal stay in step. For a (0,0,0), b (1,0,0), c (0,1,0) and inside (0,0,1) the normal (0,0,1)
// becomes (0,0,-1) and the corners are stored as a, c, b. Triangles share no corners, which keeps
// each face flat.
void Shapes::AddTriangle(const Vector3& a, const Vector3& b, const Vector3& c, const Vector3& inside,
                         const Color& color) {
    Vector3 normal = Vector3::Cross(b - a, c - a).Normalized();
    const bool isTurned = Vector3::Dot(normal, a - inside) < 0;
    if (isTurned) normal = -normal;
    const auto first = static_cast<uint32_t>(_vertices.size());
    for (const Vector3& corner : {a, isTurned ? c : b, isTurned ? b : c})
        _vertices.push_back({corner, normal, {}, color.To32()});
    for (uint32_t i : {0, 1, 2}) _indices.push_back(first + i);
}

// Each ring holds half width, half height and place along z; neighbours are joined by eight sides
// of two triangles. The list must not be empty, as size() - 1 would wrap round.
void Shapes::AddBody(const std::vector<Vector3>& rings, const Color& color, const Vector3& middle) {
    const auto corner = [&](size_t ring, int i) {
        // Steps of 45 degrees; i = 8 comes back to corner 0 and closes the ring.
        const float angle = static_cast<float>(i) * Pi / 4;
        const Vector3& r = rings[ring];
        return middle + Vector3(std::cos(angle) * r.x, std::sin(angle) * r.y, r.z);
    };
    for (size_t ring = 0; ring + 1 < rings.size(); ++ring) {
        const Vector3 inside = middle + Vector3(0, 0, (rings[ring].z + rings[ring + 1].z) / 2);
        for (int i = 0; i < 8; ++i) {
            AddTriangle(corner(ring, i), corner(ring, i + 1), corner(ring + 1, i), inside, color);
            AddTriangle(corner(ring + 1, i), corner(ring, i + 1), corner(ring + 1, i + 1), inside, color);
        }
    }
    for (size_t end : {size_t{0}, rings.size() - 1}) {
        const Vector3 inside = middle + Vector3(0, 0, rings[rings.size() / 2].z);
        for (int i = 0; i < 8; ++i)
            AddTriangle(corner(end, i), corner(end, i + 1), middle + Vector3(0, 0, rings[end].z), inside,
                        color * 0.6f);
    }
}

// The outline is the middle layer, its corners in order round the edge. With upwards of length 1,
// a thickness of 0.16 puts the faces 0.08 to either side. Two faces and four edges make 12
// triangles.
void Shapes::AddPlate(const Vector3 (&outline)[4], float thickness, const Vector3& upwards,
                      const Color& color) {
    const Vector3 up = upwards * (thickness / 2);
    const Vector3 inside = (outline[0] + outline[1] + outline[2] + outline[3]) / 4;
    for (const Vector3& side : {up, -up}) {
        AddTriangle(outline[0] + side, outline[1] + side, outline[2] + side, inside, color);
        AddTriangle(outline[0] + side, outline[2] + side, outline[3] + side, inside, color);
    }
    for (int i = 0; i < 4; ++i) {
        const Vector3 &a = outline[i], &b = outline[(i + 1) % 4];
        AddTriangle(a + up, b + up, a - up, inside, color);
        AddTriangle(b + up, b - up, a - up, inside, color);
    }
}

namespace {
void AddPair(Shapes& shapes, const Vector3 (&outline)[4], float thickness, const Color& color) {
    shapes.AddPlate(outline, thickness, Vector3::Up, color);
    // Mirroring in x reverses the winding, which AddTriangle puts right again through its inside
    // point.
    const Vector3 flip(-1, 1, 1);
    shapes.AddPlate({outline[0] * flip, outline[1] * flip, outline[2] * flip, outline[3] * flip}, thickness,
                    Vector3::Up, color);
}
const Color Glass(0.12f, 0.2f, 0.32f);
const Color Dark(0.16f, 0.17f, 0.2f);
}  // namespace

// The nose points along +z. Parts are pushed into each other rather than joined: the nozzles start
// at z -7, inside a hull that ends at -7.5.
Ref<Mesh> MakeJet(const Color& body, const Color& accent) {
    Shapes shapes;
    shapes.AddBody({{0.06f, 0.06f, 9},
                    {0.5f, 0.45f, 6.5f},
                    {0.85f, 0.8f, 3},
                    {1.2f, 0.85f, -1},
                    {1.2f, 0.8f, -6},
                    {0.9f, 0.7f, -7.5f}},
                   body);
    shapes.AddBody({{0.1f, 0.1f, 5.6f}, {0.42f, 0.5f, 4.4f}, {0.4f, 0.45f, 2.8f}, {0.1f, 0.1f, 1.2f}}, Glass,
                   {0, 0.65f, 0});
    AddPair(shapes, {{0.9f, 0.1f, 2.2f}, {6, 0.1f, -2.6f}, {6, 0.1f, -4}, {0.9f, 0.1f, -4.2f}}, 0.16f,
            body * 0.96f);
    AddPair(shapes, {{6, 0.1f, -2.6f}, {6.3f, 0.1f, -2.9f}, {6.3f, 0.1f, -4.3f}, {6, 0.1f, -4}}, 0.24f,
            accent);
    AddPair(shapes, {{1, 0, -5}, {3.4f, 0, -7}, {3.4f, 0, -8}, {1, 0, -7.2f}}, 0.12f, accent);
    for (float side : {-1.0f, 1.0f})
        shapes.AddPlate({{0.8f * side, 0.6f, -3.6f},
                         {1.5f * side, 3, -6.2f},
                         {1.5f * side, 3, -7.4f},
                         {0.8f * side, 0.6f, -6.8f}},
                        0.14f, Vector3::Right, accent);
    for (float side : {-0.55f, 0.55f})
        shapes.AddBody({{0.5f, 0.5f, -7}, {0.42f, 0.42f, -8.4f}}, Dark, {side, 0, 0});
    return shapes.Finish();
}

Ref<Mesh> MakeDelta(const Color& body, const Color& accent) {
    Shapes shapes;
    shapes.AddBody(
        {{0.05f, 0.05f, 8}, {0.6f, 0.5f, 4.5f}, {0.8f, 0.8f, 0}, {0.9f, 0.8f, -5}, {0.6f, 0.6f, -6.6f}},
        body);
    shapes.AddBody({{0.1f, 0.1f, 4.4f}, {0.36f, 0.5f, 3.2f}, {0.1f, 0.1f, 0.4f}}, Glass, {0, 0.6f, 0});
    AddPair(shapes, {{0.7f, 0, 3}, {5.2f, 0, -4.4f}, {5.2f, 0, -5.2f}, {0.7f, 0, -5.4f}}, 0.18f,
            body * 0.95f);
    // Lies over the wing instead of beside it: its top at 0.02 + 0.1 = 0.12 clears the wing's
    // 0.09, so the two surfaces don't flicker through each other.
    AddPair(shapes,
            {{3.6f, 0.02f, -1.8f}, {5.24f, 0.02f, -4.4f}, {5.24f, 0.02f, -5.24f}, {3.6f, 0.02f, -5.3f}}, 0.2f,
            accent);
    AddPair(shapes, {{0.6f, 0.3f, 4.4f}, {2, 0.3f, 3}, {2, 0.3f, 2.5f}, {0.6f, 0.3f, 2.8f}}, 0.1f, accent);
    shapes.AddPlate({{0, 0.7f, -1.6f}, {0, 3.2f, -5.4f}, {0, 3.2f, -6.4f}, {0, 0.7f, -6}}, 0.14f,
                    Vector3::Right, accent);
    shapes.AddBody({{0.55f, 0.55f, -6.4f}, {0.45f, 0.45f, -7.4f}}, Dark);
    return shapes.Finish();
}

Ref<Mesh> MakePropeller(const Color& body, const Color& accent) {
    Shapes shapes;
    shapes.AddBody(
        {{0.7f, 0.75f, 4.4f}, {0.95f, 1, 3.6f}, {0.9f, 1, 0.5f}, {0.5f, 0.6f, -4}, {0.15f, 0.25f, -6.4f}},
        body);
    shapes.AddBody({{0.1f, 0.1f, 5.4f}, {0.4f, 0.4f, 4.8f}, {0.5f, 0.5f, 4.4f}}, accent);
    shapes.AddBody({{0.3f, 0.2f, 1.7f}, {0.5f, 0.6f, 0.9f}, {0.45f, 0.5f, -0.6f}, {0.2f, 0.1f, -1.9f}}, Glass,
                   {0, 0.85f, 0});
    AddPair(shapes, {{0.7f, -0.3f, 2.6f}, {6.4f, 0.1f, 1.8f}, {6.4f, 0.1f, 0.6f}, {0.7f, -0.3f, 0.2f}}, 0.2f,
            body * 0.95f);
    AddPair(shapes, {{5.4f, 0.04f, 1.96f}, {6.5f, 0.11f, 1.8f}, {6.5f, 0.11f, 0.58f}, {5.4f, 0.04f, 0.5f}},
            0.23f, accent);
    AddPair(shapes, {{0.2f, 0.2f, -4.8f}, {2.4f, 0.2f, -5.2f}, {2.4f, 0.2f, -6}, {0.2f, 0.2f, -6.2f}}, 0.12f,
            accent);
    shapes.AddPlate({{0, 0.4f, -4.4f}, {0, 2.1f, -5.4f}, {0, 2.1f, -6.4f}, {0, 0.3f, -6.4f}}, 0.12f,
                    Vector3::Right, accent);
    return shapes.Finish();
}

namespace {
/// How far the coast lies out in this direction, as a share of the radius.
float Coast(float angle) {
    // Whole multiples of the angle make the curve meet itself after a full turn. The three waves
    // add up to 0.31 at most, so the result stays between 0.69 and 1.31.
    return 1 + 0.16f * std::sin(angle * 3 + 1) + 0.1f * std::sin(angle * 5 + 4) +
           0.05f * std::sin(angle * 11);
}
}  // namespace

Ref<Mesh> MakeIsland(float radius, float height, uint32_t seed) {
    constexpr int Rings = 22, Sides = 40;
    Random random(seed);
    std::vector<Vector3> peaks;
    for (int i = 0; i < 9; ++i) {
        // Kept within 0.62, less than the smallest Coast value of 0.69, so each peak stands on
        // land.
        const Vector2 place = random.InCircle() * 0.62f;
        peaks.push_back({place.x, random.Range(0.35f, 1.0f), place.y});
    }
    const auto corner = [&](int ring, int side) {
        // The remainder makes side 40 the very same as side 0, so no seam opens.
        const float share = static_cast<float>(ring) / Rings,
                    angle = static_cast<float>(side % Sides) * 2 * Pi / Sides;
        const float wobble = Coast(angle);
        const Vector3 flat(std::cos(angle) * share * wobble, 0, std::sin(angle) * share * wobble);
        float top = 0.03f * (1 - share) + 0.02f;
        for (const Vector3& peak : peaks) {
            // Each peak is a cone that reaches 0.34 far: one of 0.8 at half that distance gives
            // 0.4, plus a small ripple. The highest wins, so neighbours don't pile up.
            const float away = (Vector2(flat.x, flat.z) - Vector2(peak.x, peak.z)).Length() / 0.34f;
            top =
                std::max(top, peak.y * std::max(0.0f, 1 - away) + 0.02f * std::sin(angle * 17 + share * 40));
        }
        // 1 inland, falling to 0 over the outer sixth. At the rim only -6 remains, in world units
        // whatever the height, so the edge is hidden under a sea at 0.
        const float shore = Clamp01((1 - share) * 6);
        return Vector3(flat.x * radius, top * shore * height - (1 - shore) * 6, flat.z * radius);
    };
    Shapes shapes;
    const auto add = [&](const Vector3& a, const Vector3& b, const Vector3& c) {
        const Vector3 middle = (a + b + c) / 3;
        const float level = middle.y / height;
        // 0 for level ground, 1 for a wall; rock begins above 0.45, a slope of about 57 degrees.
        const float steep = 1 - std::abs(Vector3::Cross(b - a, c - a).Normalized().y);
        Color color = level < 0.035f ? Color(0.93f, 0.84f, 0.62f)
                      : level < 0.5f ? Color(0.33f, 0.58f, 0.26f)
                                     : Color(0.42f, 0.62f, 0.32f);
        if (steep > 0.45f && level > 0.05f) color = Color(0.56f, 0.5f, 0.43f);
        shapes.AddTriangle(a, b, c, middle - Vector3(0, 1, 0), color * random.Range(0.93f, 1.05f));
    };
    for (int ring = 0; ring < Rings; ++ring)
        for (int side = 0; side < Sides; ++side) {
            add(corner(ring, side), corner(ring + 1, side), corner(ring + 1, side + 1));
            // In the centre the inner corners fall together, so one triangle for each side is
            // enough.
            if (ring) add(corner(ring, side), corner(ring + 1, side + 1), corner(ring, side + 1));
        }
    return shapes.Finish();
}

Ref<Mesh> MakeSeaPlate(float halfSize) {
    const float s = halfSize;
    std::vector<MeshVertex> corners;
    for (const Vector3& place : {Vector3(-s, 0, -s), Vector3(-s, 0, s), Vector3(s, 0, s), Vector3(s, 0, -s)})
        corners.push_back({place, Vector3::Up, {}, {}});
    return Make<Mesh>(std::move(corners), std::vector<uint32_t>{0, 1, 2, 2, 3, 0});
}

Ref<Texture> MakeShore() {
    constexpr int Size = 256;
    auto texture = Make<Texture>(Size, Size);
    auto& pixels = texture->ChangePixels();
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x) {
            // The picture covers -1.5 to 1.5 island radii: pixel 0 is -1.5 and pixel 128 the
            // middle.
            const Vector2 place =
                (Vector2(static_cast<float>(x), static_cast<float>(y)) / (Size / 2) - Vector2::One) * 1.5f;
            const float offshore = place.Length() - Coast(std::atan2(place.y, place.x)) * 0.88f;
            // Full red on land, fading to 0 over 0.3 radii of water: 0.15 out gives 0.5.
            pixels[static_cast<size_t>(y * Size + x)] = Color(Clamp01(1 - offshore / 0.3f), 0, 0).To32();
        }
    return texture;
}

Ref<Texture> MakeWaves() {
    constexpr int Size = 256;
    Random random(3);
    struct Wave {
        int x, y;
        float phase, height;
    };
    std::vector<Wave> waves;
    for (int i = 0; i < 60; ++i) {
        const int x = random.Range(-16, 17), y = random.Range(-16, 17);
        // The wave 0, 0 has no slope and is left out. Longer waves are higher: 3, 4 has length 5
        // and gets 1 / 7.
        if (x || y)
            waves.push_back({x, y, random.Range(0.0f, 2 * Pi), 1 / (2 + std::hypot(float(x), float(y)))});
    }
    auto texture = Make<Texture>(Size, Size);
    texture->repeats = true;
    auto& pixels = texture->ChangePixels();
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x) {
            Vector2 slope;
            for (const Wave& wave : waves) {
                // Whole numbers of waves fit into the 256 pixels, so the picture tiles without a
                // seam. The cosine is the slope of a sine wave, shared out to x and y below.
                const float rise =
                    std::cos(static_cast<float>(wave.x * x + wave.y * y) * 2 * Pi / Size + wave.phase) *
                    wave.height;
                slope += Vector2(static_cast<float>(wave.x), static_cast<float>(wave.y)) * rise;
            }
            pixels[static_cast<size_t>(y * Size + x)] =
                Color(0.5f + slope.x * 0.055f, 0.5f + slope.y * 0.055f, 1).To32();
        }
    return texture;
}

Ref<Texture> MakePuff(uint32_t seed) {
    constexpr int Size = 128;
    Random random(seed);
    // Middle in x and y, radius in z. The fixed first ball makes sure the centre is filled.
    std::vector<Vector3> balls{{0, -0.05f, 0.5f}};
    for (int i = 0; i < 16; ++i) {
        const Vector2 place = random.InCircle() * 0.55f;
        balls.push_back({place.x, place.y, random.Range(0.16f, 0.34f)});
    }
    auto texture = Make<Texture>(Size, Size);
    auto& pixels = texture->ChangePixels();
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x) {
            const Vector2 place((static_cast<float>(x) + 0.5f) / Size * 2 - 1,
                                (static_cast<float>(y) + 0.5f) / Size * 2 - 1);
            float clear = 1, light = 0.55f;
            for (const Vector3& ball : balls) {
                const Vector2 way = place - ball.XY();
                // 1 out to 0.375 of the ball's radius, 0 at its rim; the next line smooths both
                // ends.
                const float cover = Clamp01(1.6f - 1.6f * way.Length() / ball.z);
                const float dense = cover * cover * (3 - 2 * cover);
                // What still shines through: one ball at full density leaves 0.1, two leave 0.01.
                clear *= 1 - dense * 0.9f;
                light = Lerp(light, 0.74f + 0.42f * way.y / ball.z + 0.25f * place.y, dense);
            }
            // Fades the outer quarter to nothing, so that the square border never shows.
            const float edge = Clamp01((1 - place.Length()) * 4);
            const float shade = Clamp01(light);
            pixels[static_cast<size_t>(y * Size + x)] = Color(shade, shade, shade, (1 - clear) * edge).To32();
        }
    return texture;
}

Ref<Texture> MakeGlow() {
    constexpr int Size = 64;
    auto texture = Make<Texture>(Size, Size);
    auto& pixels = texture->ChangePixels();
    for (int y = 0; y < Size; ++y)
        for (int x = 0; x < Size; ++x) {
            const Vector2 place((static_cast<float>(x) + 0.5f) / Size * 2 - 1,
                                (static_cast<float>(y) + 0.5f) / Size * 2 - 1);
            const float strength = Clamp01(1 - place.Length());
            // White throughout with only alpha changing, so blending between pixels brings in no
            // dark rim. Halfway out the alpha is 0.25.
            pixels[static_cast<size_t>(y * Size + x)] = Color(1, 1, 1, strength * strength).To32();
        }
    return texture;
}

}  // namespace engine
