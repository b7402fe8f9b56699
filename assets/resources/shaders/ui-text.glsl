// Glyphs of the 2D UI: the texture's alpha says how much of a pixel each covers.
@blend alpha
@cull none
@depth off
@default _Color 1 1 1 1

uniform sampler2D _MainTex;
uniform vec4 _Color;

VARYING vec4 v_color;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    v_color = color * _Color;
    v_uv = uv;
    gl_Position = toWorld * vec4(position, 1.0);
}
#else
void main() { result = vec4(v_color.rgb, v_color.a * texture(_MainTex, v_uv).a); }
#endif
