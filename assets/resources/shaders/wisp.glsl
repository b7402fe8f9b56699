// Thin vapour that stands still in the air, so that one sees how fast one flies. Its puffs lie in a box around the
// camera: one that is left behind comes in again ahead. Close over the sea it is spray, and thicker.
@blend alpha
@cull none
@depth read
@default _Span 520 0 0 0
@default _Thickness 0.7 0 0 0
@default _Waterline -100000

uniform sampler2D _MainTex;
uniform float _Span;  // the length of the box's sides
uniform float _Thickness;
uniform float _Waterline;

VARYING vec4 v_color;
VARYING vec2 v_uv;

#ifdef VERTEX
void main() {
    vec3 way = (fract((position - cameraPosition.xyz) / _Span) - 0.5) * _Span;
    float away = length(way);
    vec3 right = normalize(vec3(way.z, 0.0, -way.x));
    vec3 up = cross(way / away, right);
    vec3 place = cameraPosition.xyz + way + (right * normal.x + up * normal.y);
    float spray = 1.0 - smoothstep(10.0, 70.0, place.y - _Waterline);
    float seen = smoothstep(20.0, 65.0, away) * (1.0 - smoothstep(0.3, 0.5, away / _Span));
    v_color.rgb = mix(fogColor.rgb, vec3(dot(fogColor.rgb, vec3(0.37))), 0.7);
    v_color.a = color.a * seen * _Thickness * (1.0 + spray);
    v_uv = uv;
    gl_Position = seen > 0.0 ? toPicture * vec4(place, 1.0) : vec4(0.0, 0.0, 2.0, 1.0);  // not in the picture
}
#else
void main() {
    float puff = texture(_MainTex, v_uv).a;
    result = vec4(v_color.rgb, puff * puff * v_color.a);
}
#endif
