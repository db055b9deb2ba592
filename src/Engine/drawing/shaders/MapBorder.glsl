#pragma shader Map/Border
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// Border on a map: a thin line with marks that move along it, forwards or backwards.
uniform float _RepeatX = 1.0;      // number of marks on the line
uniform int _IsReverseInt = 0;     // 0 for forwards, 2 for backwards
#pragma include Line.inc.glsl

#pragma fragment
void main() {
    float across = 1.0 - abs(where.y);
    float mark = fract(where.x * _RepeatX - _Time.x * 0.25 * float(1 - _IsReverseInt));
    mark = _IsReverseInt > 0 ? 1.0 - mark : mark;
    float line = smoothstep(0.5, 0.8, across);
    result = vec4(tint.rgb, tint.a * (line * 0.55 + across * mark * mark * mark));
}
