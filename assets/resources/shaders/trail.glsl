// Vapour and smoke ribbons: soft towards both edges.
@keywords FOG_ON
@blend alpha
@cull none
@depth read
@default _TintColor 1 1 1 1

uniform vec4 _TintColor;

VARYING vec4 v_color;
VARYING float v_across;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_color = color * _TintColor;
    v_color.a *= 1.0 - Fog(place).a;
    v_across = uv.y * 2.0 - 1.0;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    float soft = 1.0 - v_across * v_across;
    result = vec4(v_color.rgb, v_color.a * soft);
}
#endif
