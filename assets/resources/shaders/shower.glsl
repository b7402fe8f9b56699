// Drops on the canopy, which the wind drives away from the middle: their slopes catch the light. A vertex has in
// `position` where its drop goes (x: the direction, y: when it comes, z: its size), and in `normal` how far it is from
// there, across and against the wind.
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
    float way = 0.5 + 2.2 * run * run;
    vec2 wind = vec2(cos(position.x), sin(position.x));
    vec2 drop = wind * (way - normal.y * size) + vec2(wind.y, -wind.x) * normal.x * size;
    v_uv = uv;
    v_wet = smoothstep(0.5, 1.3, way);
    gl_Position = vec4(drop * _OffsetScale.zw, 0.0, 1.0);
}
#else
void main() {
    vec3 water = texture(_NormalTex, v_uv).rgb;
    vec2 slope = water.rg * 2.0 - 1.0;
    float shine = max(slope.g - 0.5 * slope.r, 0.0);
    result = vec4(skyLight.rgb * 1.5 + 0.35, min(_Alpha * water.b + shine * _Intensity, 0.6) * v_wet);
}
#endif
