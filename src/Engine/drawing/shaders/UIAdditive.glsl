#pragma shader UI/Additive
#pragma queue transparent
#pragma blend add
#pragma cull off
#pragma depth read

// Adds the light of a picture, whatever its alpha: a camera's picture of effects on black has none where they glow.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    result = vec4(texture(_MainTex, uv).rgb * tint.rgb, tint.a);
}
