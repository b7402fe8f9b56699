// Pictures and soft particles that let the background through: smoke, clouds, sprites, lines. For those that
// are not bright by themselves, _Lit says how much the light of sky and sun matters. They fade towards the sea, which
// would cut them off with a hard edge.
@keywords FOG_ON
@blend alpha
@cull none
@depth read
@default _TintColor 1 1 1 1
@default _Lit 0
@default _Waterline -100000
@default _Clear 0.01

uniform sampler2D _MainTex;
uniform vec4 _TintColor;
uniform float _Lit;
uniform float _Waterline;
uniform float _Clear;  // it fades nearer than this, where it would take the view

VARYING vec4 v_color;
VARYING vec4 v_fog;
VARYING vec2 v_uv;
VARYING float v_height;  // above the sea

#ifdef VERTEX
void main() {
    vec3 place = WorldPosition();
    v_color = color * _TintColor;
    v_color.rgb *= mix(vec3(1.0), skyLight.rgb + 0.45 * SunLight(), _Lit);
    v_color.a *= smoothstep(0.25 * _Clear, _Clear, distance(place, cameraPosition.xyz));
    v_fog = Fog(place);
    v_uv = uv;
    v_height = place.y - _Waterline;
    gl_Position = toPicture * vec4(place, 1.0);
}
#else
void main() {
    vec4 surface = texture(_MainTex, v_uv) * v_color;
    result = vec4(mix(surface.rgb, v_fog.rgb, v_fog.a), surface.a * clamp(v_height * 0.2, 0.0, 1.0));
}
#endif
