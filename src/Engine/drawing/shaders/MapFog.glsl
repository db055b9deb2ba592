#pragma shader Map/Fog
#pragma queue 2900
#pragma blend alpha
#pragma cull off
#pragma depth read

// A layer of a map as a cloud that lies flat around a clear middle.
uniform sampler2D _MainTex;        // drifting cloud in its red channel
uniform vec4 _Color = vec4(1);
uniform float _InsideSize = 0.3;   // the clear middle's share of the size

VARYING vec2 place_;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    place_ = uv0.xy * 2.0 - 1.0;
}

#pragma fragment
void main() {
    float away = length(place_);
    vec2 drift = vec2(_Time.x * 0.004, _Time.x * 0.0027);
    float cloud = texture(_MainTex, place_ * 1.3 + drift).r * texture(_MainTex, place_ * 2.9 - drift.yx).r;
    float band = smoothstep(_InsideSize * 0.7, _InsideSize + 0.15, away) * (1.0 - smoothstep(0.72, 1.0, away));
    result = vec4(_Color.rgb, _Color.a * band * (0.08 + cloud * 0.9));
}
