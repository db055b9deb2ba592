#pragma shader Effect/Glow
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// A round spot of light on a flat square, calculated without a texture.
uniform vec4 _TintColor = vec4(1);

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
    float away = dot(place_, place_);
    float fade = max(0.0, 1.0 - away);
    result = vec4(tint.rgb + fade * fade * fade * fade * 0.8, tint.a * fade * fade);
}
