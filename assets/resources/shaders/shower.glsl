// Water that runs down the whole picture, as over a window: its slopes catch the light from above. The wind keeps
// the middle clear.
@blend alpha
@cull none
@depth off
@order 20
@default _Alpha 0.03 0 0 0
@default _Intensity 1 0 0 0
@default _OffsetScale 0 0 1 1

uniform sampler2D _NormalTex;
uniform float _Alpha;       // how visible the water is where it has no slope
uniform float _Intensity;   // how bright its slopes are
uniform vec4 _OffsetScale;  // how far the water has run, and how often the texture covers the picture

VARYING vec2 v_uv;
VARYING vec2 v_place;

#ifdef VERTEX
void main() {
    v_uv = uv * _OffsetScale.zw + _OffsetScale.xy;
    v_place = uv * 2.0 - 1.0;
    gl_Position = vec4(v_place, 0.0, 1.0);
}
#else
void main() {
    vec2 slope = texture(_NormalTex, v_uv).rg * 2.0 - 1.0;
    float shine = slope.g - 0.5 * slope.r;
    vec3 water = mix(skyLight.rgb * 0.3, skyLight.rgb * 1.5 + 0.35, step(0.0, shine));
    float wet = smoothstep(0.1, 1.2, dot(v_place, v_place));
    result = vec4(water, min(_Alpha + abs(shine) * _Intensity, 0.8) * wet);
}
#endif
