#pragma shader Effect/Trail
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A soft trail of light on a line or trail: brightest in the middle, transparent at the sides.
uniform vec4 _TintColor = vec4(1);

VARYING float across;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    across = uv0.y * 2.0 - 1.0;
    tint = color * _TintColor;
}

#pragma fragment
void main() {
    float near = 1.0 - across * across;
    float squared = near * near, core = squared * squared;
    result = vec4(tint.rgb + core * core * 0.25, tint.a * squared);
}
