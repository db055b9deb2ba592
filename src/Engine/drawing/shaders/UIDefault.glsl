#pragma shader UI/Default
#pragma queue transparent
#pragma blend premultiplied
#pragma cull off
#pragma depth read

// Default shader of the UI, for images, texts, lines and plain areas.
#pragma include Textured.inc.glsl

#pragma fragment
void main() {
    result = texture(_MainTex, uv) * tint;
    result.rgb *= result.a;
}
