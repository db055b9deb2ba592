using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Fog of one layer, with a clear area in the middle.</summary>
/// <param name="root">Parent transform.</param>
public sealed class ReprisalMapLayer(Transform root, int layer)
{
    private static readonly PropertyId color = PropertyId.FromName("_Color");
    private static readonly PropertyId insideSize = PropertyId.FromName("_InsideSize");

    private static readonly Color colorType1 = Color.Hex("#61BDFF");
    private static readonly Color colorType2 = Color.Hex("#FDCA57");
    private static readonly Color colorType3 = Color.Hex("#FF524E");
    private static readonly Color colorGrey = Color.Hex("#4D4D4D");

    private readonly ReprisalLayer? config = ReprisalLayerCategory.Instance?.Get(layer);
    private SceneObject? unLockLayerObj;
    private SceneObject? lockLayerObj;

    /// <summary>Shows the fog for the locked or unlocked state.</summary>
    public void UpdateLayer()
    {
        if (config is null)
        {
            return;
        }

        var isOpen = ReprisalBigMapDataMgr.Instance.IsReprisalLayerUnlock(layer);
        if (isOpen)
        {
            unLockLayerObj ??= Make(ResDefine.RP_Reprisal_Map_Unlock_Fog_Pre, config, OpenColor);
        }
        else
        {
            lockLayerObj ??= Make(ResDefine.RP_Reprisal_Map_Lock_Fog_Pre, config, colorGrey);
        }

        unLockLayerObj?.Active = isOpen;
        lockLayerObj?.Active = !isOpen;
    }

    private Color OpenColor => config?.color switch
    {
        1 => colorType1,
        2 => colorType2,
        3 => colorType3,
        _ => Color.White,
    };

    private SceneObject? Make(string template, ReprisalLayer size, Color tint)
    {
        var fog = DungeonResManager.Instance.GetResGOInstanceByRN(template, ResPathTypeEnum.ReprisalMisc, isFoe: false);
        if (fog is null)
        {
            return null;
        }

        TransformUtil.SetParent(fog.Transform, root);
        TransformUtil.SetLayer(fog.Transform, Define.LayerIntBattle);
        fog.Transform.LocalScale = new Vector3(
            size.width * ReprisalDefine.ReprisalMapCellX, 0f, size.height * ReprisalDefine.ReprisalMapCellZ);
        var look = new PropertyBlock();
        look.SetColor(color, tint);
        look.SetFloat(insideSize, size.inner * 0.1f);
        foreach (var renderer in fog.GetComponentsInChildren<Renderer>(includeInactive: true))
        {
            renderer.SetPropertyBlock(look);
        }

        return fog;
    }
}
