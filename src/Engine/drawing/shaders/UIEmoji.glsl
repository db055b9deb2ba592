#pragma shader Hidden/UI/Emoji
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth off

// Emoji in texts. With EMOJI_ANIMATION, cycles through the frames in the texture, which are side by side.
uniform sampler2D _MainTex; // white
uniform vec4 _Color = vec4(1);
uniform float _CellAmount = 1;
uniform float _Speed = 10;

VARYING vec2 uv;
VARYING vec4 tint;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = uv0.xy;
#ifdef EMOJI_ANIMATION
    float cells = max(_CellAmount, 1.0);
    uv.x += floor(mod(_Time.x * _Speed, cells)) / cells;
#endif
    tint = color * _Color;
}

#pragma fragment
void main() {
    result = texture(_MainTex, uv) * tint;
}
