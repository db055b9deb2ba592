using FleetEngine;

namespace FleetClient;

/// <summary>Keeps the material of a line loaded until the line is destroyed.</summary>
internal sealed class LineMaterial : Component
{
    private vorpack.Asset? materialAsset;
    private Material? defaultMaterial;

    /// <summary>Assigns a material to a line and releases the previous one.</summary>
    /// <param name="line">Line that receives the material.</param>
    /// <param name="path">Path of the material; "" uses a default material.</param>
    public void SetMaterial(LineRenderer line, string path)
    {
        if (materialAsset is null || materialAsset.pathOrURL != path)
        {
            materialAsset?.Release();
            materialAsset = path.Length == 0 ? null : ResManager.Instance.LoadAsset(path, ResDefine.RT_Material);
        }

        line.SharedMaterial = path.Length == 0
            ? defaultMaterial ??= new Material(Shader.Find("UI/Default"))
            : materialAsset?.asset as Material;
    }

    protected override void OnDestroyed()
    {
        materialAsset?.Release();
        Destroy(defaultMaterial);
    }
}
