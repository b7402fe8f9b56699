// Drops that run down the picture, as over a window: their slopes catch the light from above. The wind keeps the
// middle clear. A vertex has its drop's place in `position` (z: its size), and in `normal` how far it is from there.
@blend alpha
@cull none
@depth off
@order 20
@default _Alpha 0.03 0 0 0
@default _Intensity 1 0 0 0
@default _OffsetScale 0 0 1 1

uniform sampler2D _NormalTex;
uniform float _Alpha;       // where the water lies flat
uniform float _Intensity;   // of its slopes
uniform vec4 _OffsetScale;  // how far the drops have run, and how wide and high they are in this picture

VARYING vec2 v_uv;
VARYING float v_wet;

#ifdef VERTEX
void main() {
    float size = position.z;
    float run = fract(position.y + _OffsetScale.y * (0.4 + 40.0 * size));  // large ones are faster
    vec2 drop = vec2(position.x, 1.05 - 2.5 * run) * _OffsetScale.zw;
    v_uv = uv;
    v_wet = smoothstep(0.1, 1.2, dot(drop, drop));
    vec2 place = drop + normal.xy * size * _OffsetScale.zw * step(0.02, v_wet);  // unseen ones have no size
    gl_Position = vec4(place, 0.0, 1.0);
}
#else
void main() {
    vec3 water = texture(_NormalTex, v_uv).rgb;
    vec2 slope = water.rg * 2.0 - 1.0;
    float shine = slope.g - 0.5 * slope.r;
    vec3 light = mix(skyLight.rgb * 0.3, skyLight.rgb * 1.5 + 0.35, step(0.0, shine));
    result = vec4(light, min(_Alpha * water.b + abs(shine) * _Intensity, 0.8) * v_wet);
}
#endif
