#pragma shader Map/Line
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A route between two places on a map. Dashed and dark; the unlocked part, from the first point on, is solid and bright.
uniform float _TilingX = 1.0;      // number of dashes
uniform float _LineGo = 0.0;       // unlocked fraction of the route
uniform float _EndMargin = 0.0;    // fraction of the length over which both ends fade
uniform float _DashMargin = 0.35;  // fraction of the width that the dashes leave free
#pragma include Line.inc.glsl

#pragma fragment
void main() {
    float across = 1.0 - abs(where.y);
    float open_ = step(where.x, _LineGo) * step(0.001, _LineGo);
    float dash = smoothstep(0.3, 0.4, abs(fract(where.x * _TilingX) - 0.5) * 2.0);
    float light = exp(-abs(where.x - fract(_Time.x * 0.35)) * 24.0) * open_;
    float head = exp(-abs(where.x - _LineGo) * 60.0) * open_ * step(_LineGo, 0.999);
    float solid = 0.30 * across * across + 0.7 * smoothstep(0.5, 0.75, across);
    float shown = mix(dash * 0.30 * step(_DashMargin, across), solid, open_);
    shown *= smoothstep(0.0, _EndMargin + 0.0001, min(where.x, 1.0 - where.x));
    result = vec4(tint.rgb + (light + head) * 0.6, tint.a * clamp(shown * (1.0 + (light + head) * across), 0.0, 1.0));
}
