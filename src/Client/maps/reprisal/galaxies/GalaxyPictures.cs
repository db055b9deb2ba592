using FleetEngine;

namespace FleetClient;

/// <summary>Loads the sprites of the Reprisal's galaxies and keeps each loaded until the map closes.</summary>
public sealed class GalaxyPictures
{
    private readonly Dictionary<string, vorpack.Asset?> held = [];

    /// <summary>Loads a sprite, or returns the loaded one. Null if it doesn't exist.</summary>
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
