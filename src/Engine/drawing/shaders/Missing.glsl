#pragma shader Hidden/Missing
#pragma cull off

// Stands in for shaders that are not there or can't be used.
#pragma vertex
void main() {
    gl_Position = ToClip(ToWorld(position));
}

#pragma fragment
void main() {
    result = vec4(1.0, 0.0, 0.78, 1.0);
}
