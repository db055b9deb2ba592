using FleetEngine;

namespace FleetClient;

/// <summary>Loads the sprites of the Reprisal's galaxies and keeps each loaded until the map closes.</summary>
public sealed class GalaxySpriteCache
{
    private readonly Dictionary<string, vorpack.Asset?> spriteAssets = [];

    /// <summary>Loads a sprite, or returns the loaded one. Null if it doesn't exist.</summary>
    public Sprite? Get(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            return null;
        }

        if (!spriteAssets.TryGetValue(name, out var asset))
        {
            spriteAssets[name] = asset = ResManager.Instance.LoadAsset(
                ResHelper.GetResPath(ResPathTypeEnum.IconReprisal, name), ResDefine.RT_Sprite);
        }

        return asset?.asset as Sprite;
    }

    public void Release()
    {
        foreach (var sprite in spriteAssets.Values)
        {
            sprite?.Release();
        }

        spriteAssets.Clear();
    }
}
