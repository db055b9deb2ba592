#pragma shader Map/Grid
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Grid lines on a flat square, with the given number of rows and columns. Fades out towards the edge.
uniform vec4 _Color = vec4(0.35, 0.60, 0.90, 0.35);
uniform float _RepeatRowCount = 1.0;
uniform float _RepeatColCount = 1.0;

VARYING vec2 uv;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy;
    tint = color * _Color;
}

#pragma fragment
void main() {
    vec2 cells = uv * vec2(_RepeatColCount, _RepeatRowCount);
    vec2 pixel = fwidth(cells);
    vec2 away = abs(fract(cells - 0.5) - 0.5);
    vec2 lines = clamp(1.3 - away / pixel, 0.0, 1.0) * clamp(0.4 / pixel, 0.0, 1.0);
    vec2 middle = uv * 2.0 - 1.0;
    result = vec4(tint.rgb, tint.a * max(lines.x, lines.y) * (1.0 - smoothstep(0.5, 1.0, length(middle))));
}
