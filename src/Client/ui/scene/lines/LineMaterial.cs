using FleetEngine;

namespace FleetClient;

/// <summary>Holds the material of a line for as long as the line is there.</summary>
internal sealed class LineMaterial : Component
{
    private vorpack.Asset? request;
    private Material? own;

    /// <param name="line">Gets the material.</param>
    /// <param name="path">Where it is loaded from; "" makes a plain one.</param>
    public void Use(LineRenderer line, string path)
    {
        if (request is null || request.pathOrURL != path)
        {
            request?.Release();
            request = path.Length == 0 ? null : ResManager.Instance.LoadAsset(path, ResDefine.RT_Material);
        }

        line.SharedMaterial = path.Length == 0
            ? own ??= new Material(Shader.Find("UI/Default"))
            : request?.asset as Material;
    }

    protected override void OnDestroyed()
    {
        request?.Release();
        Destroy(own);
    }
}
