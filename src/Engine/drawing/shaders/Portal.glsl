#pragma shader Effect/Portal
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// Shimmering light in an open gate: a spiral that rotates inwards, on a flat square.
uniform vec4 _TintColor = vec4(0.31, 0.78, 1.0, 1.0);
uniform float _Speed = 0.25;

VARYING vec2 place_;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    place_ = uv0.xy * 2.0 - 1.0;
    tint = color * _TintColor;
}

#pragma fragment
void main() {
    float far = length(place_);
    float turn = atan(place_.y, place_.x) + _Time.x * _Speed;
    float arms = sin(turn * 3.0 - log(far + 0.05) * 4.0 + _Time.x * _Speed * 3.0) * 0.5 + 0.5;
    float fine = sin(turn * 7.0 - log(far + 0.05) * 9.0) * 0.5 + 0.5;
    float edge = 1.0 - smoothstep(0.86, 1.0, far);
    float core = exp(-far * far * 26.0);
    float light = edge * (0.16 + far * far * 0.5 * (0.4 + arms * 0.6) + arms * fine * 0.25 * far) + core * 0.5;
    result = vec4(tint.rgb * light + core * 0.2, tint.a);
}
