#pragma shader Map/Border
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A border of a map: a fine line with marks that wander along it, forwards or backwards.
uniform vec4 _Color = vec4(1);
uniform float _RepeatX = 1.0;      // marks on the whole line
uniform int _IsReverseInt = 0;     // 0: forwards, 2: backwards

VARYING vec2 where;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    where = vec2(uv0.x, uv0.y * 2.0 - 1.0);
    tint = color * _Color;
}

#pragma fragment
void main() {
    float across = 1.0 - abs(where.y);
    float mark = fract(where.x * _RepeatX - _Time.x * 0.25 * float(1 - _IsReverseInt));
    mark = _IsReverseInt > 0 ? 1.0 - mark : mark;
    float line = smoothstep(0.5, 0.8, across);
    result = vec4(tint.rgb, tint.a * (line * 0.55 + across * mark * mark * mark));
}
