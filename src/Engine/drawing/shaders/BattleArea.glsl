#pragma shader Battle/Area
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A rectangle on the ground: an outline of constant width on the screen, and a light fill that fades towards the centre.
uniform vec4 _Color = vec4(0.31, 0.78, 1.0, 0.8);
uniform float _Fill = 0.1;    // alpha of the fill at the edge
uniform float _Reach = 1.0;   // width of the fill, as a fraction of the distance to the centre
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
