// Light added to what lies behind it: flames, sparks, flashes, flares.
@keywords FOG_ON
@blend additive
@cull none
@depth read
@default _TintColor 1 1 1 1

uniform sampler2D _MainTex;
uniform vec4 _TintColor;

VARYING vec4 v_color;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_color = color * _TintColor;
    v_color.a *= 1.0 - Fog(place).a;
    v_uv = uv;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() { result = texture(_MainTex, v_uv) * v_color; }
#endif
