// This text comes before that of every shader. A shader declares with VARYING the values that its vertex part
// hands to its fragment part.

layout(std140) uniform View {
    mat4 toPicture;
    mat4 fromPicture;
    vec4 cameraPosition;
    vec4 pictureSize;  // in pixels; z: seconds, which begin anew after 1000
    vec4 skyLight;
    vec4 groundLight;
    vec4 fogColor;  // a: how strong it is
    vec4 fogRange;  // x: where it starts, y: 1 / its depth, z: 1 where the view ends in the sea
    vec4 skyMiddle;
    vec4 skySun;
    vec4 sunDirection;  // towards the sun
    vec4 sunColor;
    vec4 lampPlaces[4];  // w: range
    vec4 lampColors[4];
    ivec4 lampMasks;
    ivec4 sunMask;  // y: how many lamps there are
};

uniform mat4 toWorld;
uniform int layerBit;

// What moves with the time has to be where it was after 1000 seconds: by thousandths a second, or so often in that time.
float Times(float count) { return pictureSize.z * count * 0.00628318531; }

#ifdef VERTEX
#define VARYING out
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 color;
#ifdef SKINNED
layout(location = 4) in vec4 boneIndices;
layout(location = 5) in vec4 boneWeights;
uniform mat4 bones[32];
mat4 Skin() {
    return bones[int(boneIndices.x)] * boneWeights.x + bones[int(boneIndices.y)] * boneWeights.y +
           bones[int(boneIndices.z)] * boneWeights.z + bones[int(boneIndices.w)] * boneWeights.w;
}
vec3 WorldPosition() { return (toWorld * (Skin() * vec4(position, 1.0))).xyz; }
vec3 WorldNormal() { return normalize(mat3(toWorld) * (mat3(Skin()) * normal)); }
#else
vec3 WorldPosition() { return (toWorld * vec4(position, 1.0)).xyz; }
vec3 WorldNormal() { return normalize(mat3(toWorld) * normal); }
#endif
#else
#define VARYING in
out vec4 result;
#endif

vec3 SunLight() { return (sunMask.x & layerBit) != 0 ? sunColor.rgb : vec3(0.0); }

vec3 LampLight(vec3 place, vec3 normal) {
    vec3 light = vec3(0.0);
    for (int i = 0; i < sunMask.y; ++i) {
        if ((lampMasks[i] & layerBit) == 0) continue;
        vec3 way = lampPlaces[i].xyz - place;
        float distance = length(way);
        float near = max(0.0, 1.0 - distance / lampPlaces[i].w);
        light += lampColors[i].rgb * near * near * (0.3 + 0.7 * max(0.0, dot(normal, way / distance)));
    }
    return light;
}

// The fog in front of a point at this distance from the camera: its colour, and in a its density.
#ifdef FOG_ON
uniform sampler2D _DynamicTexture;
uniform float _FogStart;
uniform float _FogEnd;
vec4 FogAt(float distance) {
    float depth = clamp((distance - _FogStart) / (_FogEnd - _FogStart), 0.0, 1.0);
    return vec4(textureLod(_DynamicTexture, vec2(depth, 0.25), 0.0).rgb,
                textureLod(_DynamicTexture, vec2(depth, 0.75), 0.0).g);
}
#else
vec4 FogAt(float distance) {
    float depth = clamp((distance - fogRange.x) * fogRange.y, 0.0, 1.0);
    return vec4(fogColor.rgb, fogColor.a * depth * (2.0 - depth));
}
#endif
// What the haze hides, at so much below the eye as a share of the distance. Land fades into the sky. The sea stays
// darker, so that one sees which way is up.
vec3 FarGround(vec3 haze, float below) {
    return (1.0 - 0.1 * fogRange.z) * mix(haze, skyMiddle.rgb, 0.5 * fogRange.z + 3.0 * min(below, 0.1));
}
// What lies behind everything: the clear sky, from the haze at the horizon up into the blue and brighter towards the
// sun, and below it the far ground. It is computed at each vertex, so it has to be fast.
vec3 Background(vec3 way, vec3 horizon, vec3 blue, vec3 sun) {
    float low = 1.0 - 0.85 * max(0.0, way.y);
    low *= low;
    low *= low;
    float near = max(0.0, dot(way, sunDirection.xyz));
    near *= near;
    near *= near;
    float nearest = near * near;
    nearest *= nearest * nearest;
    vec3 sky = mix(blue, horizon, low * low);
    sky += (1.0 - sky) * sun * (near * 0.25 + nearest * 0.6);
    return mix(sky, FarGround(horizon, -way.y), clamp(way.y * -200.0, 0.0, 1.0));
}
// Far things take the colour of what is behind them, so that nobody sees where the land ends.
vec4 Fog(vec3 place) {
    vec3 way = place - cameraPosition.xyz;
    float distance = length(way);
    vec4 fog = FogAt(distance);
    return vec4(Background(way / distance, fog.rgb, skyMiddle.rgb, skySun.rgb), fog.a);
}
