#pragma shader Scene/Digit
#pragma queue transparent
#pragma blend alpha
#pragma cull off
#pragma depth read

// A digit of a clock. The texture contains the digits 1 to 9 and 0 in a row; the texture offset selects one.
uniform sampler2D _Word;
uniform vec4 _Word_ST = vec4(1, 1, 0, 0);
uniform vec4 _Color = vec4(1);

VARYING vec2 uv;

#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
    uv = vec2(uv0.x * 0.1, uv0.y) + _Word_ST.zw;
}

#pragma fragment
void main() {
    result = texture(_Word, uv) * _Color;
}
