using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Recorded drawing commands that run each time a camera has drawn everything else; see <see cref="Camera.AddCommands"/>.
/// </summary>
public sealed class CommandList(string name = "")
{
    private readonly List<Action<CommandRun>> steps = [];

    public string Name { get; set; } = name;

    /// <summary>
    /// Gets a temporary texture and gives it a name. It is released by <see cref="Return"/>, or automatically at the end
    /// of the list.
    /// </summary>
    public void Borrow(PropertyId id, int width, int height, TextureFilter filter = TextureFilter.Bilinear,
        TextureFormat format = TextureFormat.Rgba32) =>
        steps.Add(run => run.Borrow(id, width, height, filter, format));

    public void Return(PropertyId id) => steps.Add(run => run.Return(id));

    /// <summary>Copies an image, optionally through a material pass.</summary>
    public void Copy(PictureSource source, PictureSource target, Material? material = null, int pass = 0) =>
        steps.Add(run => run.Copy(source, target, material, pass));

    /// <summary>
    /// Draws a mesh onto an image. The matrix must convert its vertices to clip space, which covers the image from -1
    /// to 1.
    /// </summary>
    public void Draw(Mesh mesh, Matrix4x4 place, Material material, int pass, PictureSource target) =>
        steps.Add(run => run.Draw(mesh, place, material, pass, target));

    public void SetGlobalVector(PropertyId id, Vector4 value) =>
        steps.Add(_ => Graphics.Globals.SetVector(id, value));

    public void SetGlobalTexture(PropertyId id, PictureSource value) =>
        steps.Add(run => Graphics.Globals.SetTexture(id, run.Read(value)));

    public void Clear() => steps.Clear();

    internal void Run(CommandRun run)
    {
        foreach (var step in steps)
        {
            step(run);
        }
    }
}
