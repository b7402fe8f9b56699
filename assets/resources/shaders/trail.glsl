// Vapour and smoke ribbons: soft towards both edges and before the eye, and fading along the last part of their
// length.
@keywords FOG_ON
@blend alpha
@cull none
@depth read
@default _TintColor 1 1 1 1
@default _Fading 0

uniform vec4 _TintColor;
uniform float _Fading;

VARYING vec4 v_color;
VARYING float v_across;
VARYING float v_left;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_color = color * _TintColor;
    v_color.a *= (1.0 - Fog(place).a) * smoothstep(5.0, 22.0, distance(place, cameraPosition.xyz));
    v_across = uv.y * 2.0 - 1.0;
    v_left = 1.0 - uv.x;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    float soft = (1.0 - v_across * v_across) * clamp(v_left / max(_Fading, 0.001), 0.0, 1.0);
    result = vec4(v_color.rgb, v_color.a * soft);
}
#endif
