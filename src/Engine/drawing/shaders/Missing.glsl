#pragma shader Hidden/Missing
#pragma cull off

// Replaces shaders that are missing or can't be compiled.
#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
}

#pragma fragment
void main() {
    result = vec4(1.0, 0.0, 0.78, 1.0);
}
