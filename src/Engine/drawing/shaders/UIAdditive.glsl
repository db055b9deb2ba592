#pragma shader UI/Additive
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// Additive blending that ignores the alpha of the texture, because camera images of effects on a black background have no
// alpha where they glow.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    result = vec4(texture(_MainTex, uv).rgb * tint.rgb, tint.a);
}
