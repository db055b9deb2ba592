#pragma shader Battle/Course
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A strip on the ground that shows a direction: chevrons move along it from uv0.y 0 to 1. Fades out at the sides.
uniform vec4 _Color = vec4(0.31, 0.78, 1.0, 0.8);
uniform float _Count = 6.0;        // number of chevrons
uniform float _Speed = 1.2;        // chevrons per second

VARYING vec2 where;

#pragma vertex
void main() {
    where = vec2(uv0.x * 2.0 - 1.0, uv0.y);
    gl_Position = ToClip(ToWorld(position));
}

#pragma fragment
void main() {
    float away = abs(where.x);
    float step_ = fract(where.y * _Count + away * 0.6 - _Time.x * _Speed);
    float chevron = smoothstep(0.55, 0.9, step_) * (1.0 - smoothstep(0.95, 1.0, step_));
    float core = max(0.0, 1.0 - away * 7.0) * 0.5;
    float ends = clamp(where.y * 8.0, 0.0, 1.0) * clamp((1.0 - where.y) * 12.0, 0.0, 1.0);
    result = vec4(_Color.rgb, _Color.a * ends * (core + chevron * (1.0 - away) * 0.9));
}
