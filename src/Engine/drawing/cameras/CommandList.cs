using System.Numerics;

namespace FleetEngine;

/// <summary>
/// Recorded drawing commands that run each time a camera has drawn everything else; see <see cref="Camera.AddCommands"/>.
/// </summary>
public sealed class CommandList(string name = "")
{
    private readonly List<Action<CommandListExecutor>> commands = [];

    public string Name { get; set; } = name;

    /// <summary>
    /// Gets a temporary texture and gives it a name. It is released by <see cref="ReleaseTemporary"/>, or automatically at the
    /// end of the list.
    /// </summary>
    public void GetTemporary(PropertyId id, int width, int height, TextureFilter filter = TextureFilter.Bilinear) =>
        commands.Add(execution => execution.GetTemporary(id, width, height, filter));

    public void ReleaseTemporary(PropertyId id) => commands.Add(execution => execution.ReleaseTexture(id));

    /// <summary>Copies an image, optionally through a material pass.</summary>
    public void Copy(ImageSource source, ImageSource target, Material? material = null, int pass = 0) =>
        commands.Add(execution => execution.Copy(source, target, material, pass));

    /// <summary>
    /// Draws a mesh onto an image. The matrix must convert its vertices to clip space, which covers the image from -1
    /// to 1.
    /// </summary>
    public void Draw(Mesh mesh, Matrix4x4 matrix, Material material, int pass, ImageSource target) =>
        commands.Add(execution => execution.Draw(mesh, matrix, material, pass, target));

    public void SetGlobalVector(PropertyId id, Vector4 value) =>
        commands.Add(_ => Graphics.Globals.SetVector(id, value));

    public void SetGlobalTexture(PropertyId id, ImageSource value) =>
        commands.Add(execution => Graphics.Globals.SetTexture(id, execution.Read(value)));

    internal void RunCommands(CommandListExecutor execution)
    {
        foreach (var command in commands)
        {
            command(execution);
        }
    }
}
