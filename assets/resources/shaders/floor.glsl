// A polished floor. The light is painted on it, and it mirrors the room, most clearly where one looks along
// it.
@keywords FOG_ON REFLECTION_ON
@default _Gloss 0.45 0 0 0

uniform sampler2D _ReflectionTex;
uniform float _Gloss;

VARYING vec3 v_way;
VARYING vec4 v_color;

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_way = cameraPosition.xyz - place;
    v_color = color;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    result = vec4(v_color.rgb, 1.0);
#ifdef REFLECTION_ON
    float bounce = 1.0 - normalize(v_way).y;
    vec2 spot = gl_FragCoord.xy / pictureSize.xy;
    vec3 room = texture(_ReflectionTex, spot + vec2(0.002, 0.004)).rgb;
    room += texture(_ReflectionTex, spot + vec2(-0.002, -0.004)).rgb;
    room += texture(_ReflectionTex, spot + vec2(-0.001, 0.008)).rgb;
    room += texture(_ReflectionTex, spot + vec2(0.001, -0.008)).rgb;
    result.rgb = mix(result.rgb, room / 4.0, _Gloss * bounce * bounce);
#endif
}
#endif
