/*
 * Shows one of two fog objects for a map layer, depending on whether the data manager reports that
 * layer as unlocked. UpdateLayer creates the object it needs on first use, then activates it and
 * deactivates the other. CreateFog sizes and tints the object from the layer's table row. Call
 * UpdateLayer again after the layer's state has changed, as nothing here listens for that.
 */
using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Fog of one layer, with a clear area in the middle.</summary>
/// <param name="root">Parent transform.</param>
public sealed class ReprisalMapLayer(Transform root, int layer)
{
    private static readonly PropertyId colorId = PropertyId.FromName("_Color");
    private static readonly PropertyId insideSizeId = PropertyId.FromName("_InsideSize");

    private static readonly Color blueFogColor = Color.Hex("#61BDFF");
    private static readonly Color yellowFogColor = Color.Hex("#FDCA57");
    private static readonly Color redFogColor = Color.Hex("#FF524E");
    private static readonly Color lockedFogColor = Color.Hex("#4D4D4D");

    /// <summary>
    /// Without a table row this stays null, and UpdateLayer never creates any fog.
    /// </summary>
    private readonly ReprisalLayer? config = ReprisalLayerCategory.Instance?.Get(layer);
    private SceneObject? unlockedFog;
    private SceneObject? lockedFog;

    /// <summary>Shows the fog for the locked or unlocked state.</summary>
    public void UpdateLayer()
    {
        if (config is null)
        {
            return;
        }

        var isUnlocked = ReprisalBigMapDataMgr.Instance.IsReprisalLayerUnlock(layer);
        if (isUnlocked)
        {
            // If creation fails, the field stays null and the next call tries again.
            unlockedFog ??= CreateFog(ResDefine.RP_Reprisal_Map_Unlock_Fog_Pre, config, UnlockedFogColor);
        }
        else
        {
            lockedFog ??= CreateFog(ResDefine.RP_Reprisal_Map_Lock_Fog_Pre, config, lockedFogColor);
        }

        unlockedFog?.Active = isUnlocked;
        lockedFog?.Active = !isUnlocked;
    }

    /// <summary>
    /// A colour number outside 1 to 3 gives white.
    /// </summary>
    private Color UnlockedFogColor => config?.color switch
    {
        1 => blueFogColor,
        2 => yellowFogColor,
        3 => redFogColor,
        _ => Color.White,
    };

    private SceneObject? CreateFog(string prefabName, ReprisalLayer layerConfig, Color tint)
    {
        var fog = DungeonResManager.Instance.GetResGOInstanceByRN(prefabName, ResPathTypeEnum.ReprisalMisc, isFoe: false);
        if (fog is null)
        {
            return null;
        }

        TransformUtil.SetParent(fog.Transform, root);
        TransformUtil.SetLayer(fog.Transform, Define.LayerIntBattle);
        // The table gives the size in map cells, so it is multiplied by the cell size to get the
        // scale.
        fog.Transform.LocalScale = new Vector3(
            layerConfig.width * ReprisalDefine.ReprisalMapCellX, 0f, layerConfig.height * ReprisalDefine.ReprisalMapCellZ);
        var block = new PropertyBlock();
        block.SetColor(colorId, tint);
        // The table stores tenths: an inner value of 5 becomes 0.5.
        block.SetFloat(insideSizeId, layerConfig.inner * 0.1f);
        // Inactive children are included, so that they have the right tint if they are activated
        // later.
        foreach (var renderer in fog.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            renderer.SetPropertyBlock(block);
        }

        return fog;
    }
}
