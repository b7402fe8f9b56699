// Houses at night: walls in their colours, with lit windows on all upright sides.
@keywords FOG_ON
@default _WindowSize 0.0156 0 0 0

uniform sampler2D _WindowTex;  // r: how brightly a window is lit, g: how cold its light is
uniform float _WindowSize;

VARYING vec3 v_place;
VARYING vec3 v_light;
VARYING vec4 v_fog;
VARYING vec3 v_windows;  // place of the house's windows in the texture, and whether it has any
flat VARYING vec3 v_wall;

#ifdef VERTEX
void main() {
    v_place = WorldPosition();
    vec3 normal = WorldNormal();
    v_light = mix(groundLight.rgb, skyLight.rgb, 0.5 + 0.5 * normal.y) +
              SunLight() * max(0.0, dot(normal, sunDirection.xyz)) + LampLight(v_place, normal);
    v_wall = color.rgb;
    v_windows = vec3(vec2(v_place.x + v_place.z, v_place.y) * _WindowSize, 1.0 - abs(normal.y));
    v_fog = Fog(v_place);
    gl_Position = toPicture * vec4(v_place, 1.0);
}
#else
void main() {
    // Each house has windows of its own. They melt into each other before they get finer than a pixel, or they would
    // flicker.
    vec2 windows = texture(_WindowTex, v_windows.xy + floor(v_wall.rg * 97.0) / 16.0, 1.0).rg * v_windows.z;
    vec3 lamp = mix(vec3(1.0, 0.74, 0.38), vec3(0.72, 0.88, 1.0), windows.g);
    vec3 lit = v_wall * v_light * 0.5 * (1.0 - windows.r) + lamp * windows.r * 2.2;
    result = vec4(mix(lit, v_fog.rgb, v_fog.a), 1.0);
}
#endif
