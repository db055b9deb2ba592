#pragma shader Map/Fog
#pragma queue 2900
#pragma blend screen
#pragma cull off
#pragma depth read

// Fog on a map: a flat cloud, one unit wide, around a clear centre. Uses the ring mesh of Map/Circle, stretched from the
// centre to the border, so that the clear area isn't drawn.
uniform sampler2D _MainTex;        // cloud texture in the red channel
uniform vec4 _Color = vec4(1);
uniform float _InsideSize = 0.3;   // size of the clear centre, as a fraction of the total size

VARYING vec2 place_;

#pragma vertex
void main() {
    place_ = position.xz / 50.0 * mix(_InsideSize * 0.7, 1.0, uv0.y);
    gl_Position = ToClip(ToWorld(vec3(place_.x, 0.0, place_.y) * 0.5));
}

#pragma fragment
void main() {
    float away = length(place_);
    vec2 drift = _Time.x * vec2(43.0, 28.0) / 14200.0;
    float cloud = texture(_MainTex, place_ * 0.45 + drift).r;
    float wisps = texture(_MainTex, place_ * 1.1 - drift.yx).r;
    float band = smoothstep(_InsideSize * 0.7, _InsideSize + 0.2, away) * (1.0 - smoothstep(0.65, 1.0, away));
    float shown = _Color.a * band * (0.05 + cloud * wisps * 0.75);
    result = vec4(_Color.rgb * shown, shown);
}
