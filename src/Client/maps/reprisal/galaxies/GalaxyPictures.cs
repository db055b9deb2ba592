using FleetEngine;

namespace FleetClient;

/// <summary>The looks of the Reprisal's galaxies, each held once for as long as the map is open.</summary>
public sealed class GalaxyPictures
{
    private readonly Dictionary<string, vorpack.Asset?> held = [];

    /// <summary>None for a picture that isn't there.</summary>
    public Sprite? Get(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return null;
        }

        if (!held.TryGetValue(name, out var picture))
        {
            held[name] = picture = ResManager.Instance.LoadAsset(
                ResHelper.GetResPath(ResPathTypeEnum.IconReprisal, name), ResDefine.RT_Sprite);
        }

        return picture?.asset as Sprite;
    }

    public void Release()
    {
        foreach (var picture in held.Values)
        {
            picture?.Release();
        }

        held.Clear();
    }
}
