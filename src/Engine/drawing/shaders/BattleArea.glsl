#pragma shader Battle/Area
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A rectangle on the ground: a fine line around it, as wide on the screen whatever its size, and a breath of colour
// that fades towards the middle.
uniform vec4 _Color = vec4(0.31, 0.78, 1.0, 0.8);
uniform float _Fill = 0.1;    // of the colour, at the edge
uniform float _Reach = 1.0;   // how far it reaches inwards, as a share of the way to the middle
uniform float _LineWidth = 2.0;    // pixels

VARYING vec2 where;

#pragma vertex
void main() {
    where = uv0.xy * 2.0 - 1.0;
    gl_Position = ToClip(ToWorld(position));
}

#pragma fragment
void main() {
    vec2 inwards = 1.0 - abs(where);
    vec2 pixels = inwards / max(fwidth(where), vec2(0.000001));
    float line = 1.0 - smoothstep(_LineWidth - 1.0, _LineWidth, min(pixels.x, pixels.y));
    float edge = max(0.0, 1.0 - min(inwards.x, inwards.y) / _Reach);
    result = vec4(_Color.rgb, _Color.a * max(line, _Fill * edge * edge * edge));
}
