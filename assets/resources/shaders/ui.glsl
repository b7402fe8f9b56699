// Elements of the 2D UI.
@blend alpha
@cull none
@depth off
@default _Color 1 1 1 1

uniform sampler2D _MainTex;
uniform vec4 _Color;
uniform float _GrayEnable;

VARYING vec4 v_color;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    v_color = color * _Color;
    v_uv = uv;
    gl_Position = toWorld * vec4(position, 1.0);
}
#else
void main() {
    result = texture(_MainTex, v_uv) * v_color;
    if (_GrayEnable > 0.5) result.rgb = vec3(dot(result.rgb, vec3(0.299, 0.587, 0.114)));
}
#endif
