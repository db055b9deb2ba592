#pragma shader Map/Fog
#pragma queue 2900
#pragma blend screen
#pragma cull off
#pragma depth read

// A region of a map: thin clouds within a line, one unit wide, around a clear centre. Uses the ring mesh of Map/Circle,
// stretched from the centre to the border, so that the clear area isn't drawn.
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
    float cloud = texture(_MainTex, place_ * 0.6 + _Time.x * vec2(43.0, 28.0) / 14200.0).r;
    float band = smoothstep(_InsideSize * 0.7, _InsideSize + 0.2, away) * (1.0 - smoothstep(0.65, 0.97, away));
    float line = 1.0 - smoothstep(0.5, 1.5, abs(away - 0.97) / fwidth(away));
    float edge = smoothstep(0.8, 0.97, away) * step(away, 0.97);
    float shown = _Color.a * (line * 0.6 + band * cloud * cloud * 0.3 + edge * 0.05);
    result = vec4(_Color.rgb * shown, shown);
}
