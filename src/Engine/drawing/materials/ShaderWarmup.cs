using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Draws invisible triangles with the given shaders for every camera. Graphics drivers finish compiling a shader only when it
/// is first drawn, which can delay that frame by 100 ms. So add this with <see cref="Graphics.Add"/> while a loading screen
/// is open, and remove it afterwards.
/// </summary>
public sealed class ShaderWarmup(params string[] shaders) : IDrawSource
{
    private readonly Material[] materials = [.. shaders.Select(static name => new Material(Shader.Find(name)))];

    public void Draw(DrawList drawList)
    {
        if (drawList.Camera is null)
        {
            return;
        }

        // Drivers compile a shader again for other types of vertices and textures.
        foreach (var material in materials)
        {
            foreach (var texture in (ReadOnlySpan<Texture?>)[null, EngineHost.Current.Glyphs.Texture])
            {
                drawList.Add(new DrawItem(BuiltInMeshes.Cube, material, Matrix4x4.CreateScale(0f)) { Texture = texture });
                var triangle = new DrawItem(material, Matrix4x4.Identity) { Texture = texture };
                drawList.Add(triangle, 3, 3, out var vertices, out var indices);
                vertices.Clear();
                indices.Clear();
            }
        }
    }
}
