// Houses at night: walls in the moonlight, with lit windows on all upright sides.
@keywords FOG_ON
@default _WindowSize 0.0156 0 0 0

uniform sampler2D _WindowTex;  // r: how brightly a window is lit, g: how cold its light is
uniform float _WindowSize;

VARYING vec3 v_wall;
VARYING vec3 v_windows;  // their place in the texture, and how bright they are
VARYING vec4 v_fog;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    vec3 normal = WorldNormal();
    vec3 light = mix(groundLight.rgb, skyLight.rgb, 0.5 + 0.5 * normal.y) +
                 SunLight() * max(0.0, dot(normal, sunDirection.xyz)) + LampLight(place, normal);
    v_wall = mix(color.rgb, vec3(0.45, 0.6, 0.95), 0.5) * light * 0.3;

    // Each house has windows of its own, bright ones in a few houses and dim ones in most: so the city sparkles from
    // afar, too, where windows have melted.
    float awake = fract(dot(color.rg, vec2(41.0, 87.0)));
    v_windows.xy = vec2(place.x + place.z, place.y) * _WindowSize + floor(color.rg * 97.0) / 16.0;
    v_windows.z = (1.0 - abs(normal.y)) * (0.6 + 8.0 * pow(awake, 4.0));
    v_fog = Fog(place);
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    // They melt into each other before they get finer than a pixel, or they would flicker.
    vec2 windows = texture(_WindowTex, v_windows.xy, 1.0).rg;
    vec3 lamp = mix(vec3(1.0, 0.66, 0.28), vec3(0.7, 0.85, 1.0), windows.g);
    vec3 lit = v_wall + lamp * windows.r * v_windows.z;
    result = vec4(mix(lit, v_fog.rgb, v_fog.a), 1.0);
}
#endif
