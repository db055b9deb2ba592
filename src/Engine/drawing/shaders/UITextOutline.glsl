#pragma shader UI/TextOutline
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth off

// Texts with an outline. The quads are larger than the letters by the width of the outline. uv1 and uv2 are the corners of
// the letter in the texture; uv3.x is negative for the vertices of the shadow.
uniform sampler2D _MainTex; // white
uniform vec4 _Color = vec4(1);
uniform vec4 _OutlineColor = vec4(1);
uniform float _OutlineWidth = 0;
uniform vec4 _OutlineOffset = vec4(0);
uniform vec4 _ShadowOutlineColor = vec4(1);
uniform float _ShadowOutlineWidth = 0;

VARYING vec2 uv;
VARYING vec2 local;
VARYING vec4 tint;
VARYING vec4 letter;
VARYING float shadow;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy;
    local = position.xy;
    tint = color * _Color;
    letter = vec4(uv1.xy, uv2.xy);
    shadow = uv3.x;
}

#pragma fragment
float Solid(vec2 at) {
    vec2 inside = step(letter.xy, at) * step(at, letter.zw);
    return texture(_MainTex, at).a * inside.x * inside.y;
}

void main() {
    bool isShadow = shadow < -0.5;
    float width = isShadow ? _ShadowOutlineWidth : _OutlineWidth;
    vec4 edgeColor = isShadow ? _ShadowOutlineColor : _OutlineColor;

    // Scale from text units to texture coordinates, independent of the size on the screen.
    float scale = length(vec2(length(dFdx(uv)), length(dFdy(uv))))
        / max(length(vec2(length(dFdx(local)), length(dFdy(local)))), 1e-6);
    float body = Solid(uv);
    float edge = body;
    if (width > 0.0) {
        for (int i = 0; i < 16; i++) {
            float angle = float(i) * 0.3926991;
            vec2 way = vec2(cos(angle), sin(angle)) * width * scale;
            edge = max(edge, max(Solid(uv + way), Solid(uv + way * 0.5)));
        }
    }

    vec4 around = vec4(edgeColor.rgb, edgeColor.a * edge * tint.a);
    float front = body * tint.a;
    float alpha = front + around.a * (1.0 - front);
    result = vec4((tint.rgb * front + around.rgb * around.a * (1.0 - front)) / max(alpha, 1e-4), alpha);
}
