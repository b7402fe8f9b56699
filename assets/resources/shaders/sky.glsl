// What lies behind everything, with the sun, stars and a sheet of thin clouds.
@keywords STARS_ON CLOUDS_ON MIRRORED
@cull none
@depth read
@order sky
@default _TopColor 0.06 0.30 0.72 1
@default _MiddleColor 0.28 0.62 0.95 1
@default _HorizonColor 0.80 0.90 0.96 1
@default _SunColor 1.0 0.93 0.75 1
@default _SkyboxColor 1 1 1 1
@default _Stars 0 0 0 0
@default _Clouds 0.5 0 0 0

uniform vec4 _TopColor;
uniform vec4 _MiddleColor;
uniform vec4 _HorizonColor;
uniform vec4 _SunColor;
uniform vec4 _SkyboxColor;
uniform float _Stars;  // how bright they are
uniform float _Clouds;  // how thick they are
uniform sampler2D _CloudTex;

VARYING vec3 v_way;

#ifdef VERTEX
void main() {
    vec4 far = fromPicture * vec4(position.xy, 1.0, 1.0);
    v_way = far.xyz - cameraPosition.xyz * far.w;  // also right when a slanted far plane lies beyond infinity
    gl_Position = vec4(position.xy, 1.0, 1.0);
}
#else
void main() {
    vec3 way = normalize(v_way);
    float height = max(0.0, way.y);
    vec3 blue = mix(_MiddleColor.rgb, _TopColor.rgb, smoothstep(0.12, 0.85, height));
    vec3 sky = Background(way, _HorizonColor.rgb, blue, _SunColor.rgb);
    float facing = dot(way, sunDirection.xyz);
    float disc = smoothstep(0.9990, 0.9996, facing);
    vec3 glare = _SunColor.rgb * exp2(-34.0 * sqrt(max(0.0, 1.0 - facing)));
#ifdef STARS_ON
    vec3 moon = _SunColor.rgb * (0.9 + 0.9 * textureLod(_CloudTex, way.xy * 1.6, 1.0).r);
    sky = mix(sky + 0.2 * glare, moon, disc);
#else
    sky += 0.45 * glare + _SunColor.rgb * disc;
#endif
#if defined(CLOUDS_ON) && !defined(MIRRORED)
    // They lie level, so they draw together towards the horizon. One level of the picture does for all of them, and is fast.
    vec2 sheet = way.xz / (height + 0.08);
    vec2 cloud = textureLod(_CloudTex, sheet * vec2(0.035, 0.11), 1.0).rg;
    float veil = clamp(2.6 * cloud.r + 1.3 * cloud.g - 1.95, 0.0, 1.0) * clamp(5.5 * height - 0.3, 0.0, 1.0) * _Clouds;
    sky = mix(sky, _HorizonColor.rgb, veil);
#endif
#ifdef STARS_ON
    vec3 place = way * 130.0;
    vec3 cell = floor(place);
    float chance = fract(sin(dot(cell, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
    float star = smoothstep(0.35, 0.1, length(place - cell - 0.5)) * smoothstep(0.985, 1.0, chance);
    sky += star * _Stars * smoothstep(0.03, 0.3, height) * (1.0 - disc);
#endif
    result = vec4(sky * _SkyboxColor.rgb, 1.0);
}
#endif
