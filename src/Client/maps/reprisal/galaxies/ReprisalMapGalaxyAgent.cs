using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// Galaxies of the Reprisal's big map. Shows those of the unlocked layers, and always those of the last layer.
/// </summary>
public sealed class ReprisalMapGalaxyAgent : MapGalaxyAgent<ReprisalMapGalaxyData, ReprisalMapGalaxy>
{
    private readonly GalaxySpriteCache spriteCache = new();

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    /// <summary>Creates galaxies from the server's data and updates existing ones.</summary>
    public void InitGalaxyData()
    {
        var layers = new List<ReprisalMapLayerData>();
        Model.GetUnlockBigMapLayerList(layers);
        layers.ForEach(CreateGalaxyDataByLayer);
    }

    /// <summary>Creates the galaxies of a layer that was unlocked.</summary>
    public void OnLayerBossClean(int layer)
    {
        if (Model.GetBigMapLayerData(layer) is { } data)
        {
            CreateGalaxyDataByLayer(data);
        }
    }

    public void UpdateGalaxyData(int galaxyId) => m_mapGalaxyObjDict.GetValueOrDefault(galaxyId)?.UpdateData();

    public override void Destroy()
    {
        base.Destroy();
        spriteCache.Release();
    }

    /// <inheritdoc cref="MapGalaxyAgent{TData, TGalaxy}.FillShownGalaxyIds"/>
    public List<int> GetAllCreatedGalaxyObjIds(List<int>? outList) => FillShownGalaxyIds(outList);

    /// <summary>Screen position of the label above a galaxy; (0, 0) if the galaxy is unknown.</summary>
    public Vector2 GetGalaxyScreenTopAnchor(int galaxyId) =>
        GetMapGalaxyData(galaxyId) is { } galaxy ? ToScreenPosition(galaxy, galaxy.m_topAnchor, 0.25f) : default;

    /// <summary>Screen position of the label below a galaxy; (0, 0) if the galaxy is unknown.</summary>
    public Vector2 GetGalaxyScreenBottomAnchor(int galaxyId) =>
        GetMapGalaxyData(galaxyId) is { } galaxy ? ToScreenPosition(galaxy, galaxy.m_bottomAnchor, -0.55f) : default;

    protected override ReprisalMapGalaxy? CreateGalaxy(ReprisalMapGalaxyData data) =>
        CreateInstance(ResDefine.RN_Reprisal_Map_Galaxy_Pre, ResPathTypeEnum.ReprisalMisc) is { } root
            ? new ReprisalMapGalaxy(root, data, spriteCache)
            : null;

    protected override void OnGalaxyCreated(int galaxyId) => MapEvents.ReprisalGalaxyAdded.Raise(galaxyId);

    /// <summary>
    /// Converts a label position to the screen. Shifts it sideways, because galaxies seen from the side are tilted.
    /// </summary>
    /// <param name="sidewaysShift">Sideways shift as a fraction of the galaxy's size.</param>
    private static Vector2 ToScreenPosition(ReprisalMapGalaxyData galaxy, Vector3 anchor, float sidewaysShift)
    {
        var offset = galaxy.m_position - DungeonCameraMgr.Instance.GetCameraPosition();
        if (MathF.Abs(offset.X) > 1f)
        {
            var sine = MathF.Abs(Maths.Normalize(offset with { Y = 0f }).X);
            anchor.X -= MathF.Sign(offset.X) * sine * galaxy.m_modelScale * sidewaysShift;
        }

        return DMathfUtil.WorldToScreenPointOffset(anchor);
    }

    private void CreateGalaxyDataByLayer(ReprisalMapLayerData layer)
    {
        foreach (var galaxyId in layer.GalaxyIdSet)
        {
            if (m_mapGalaxyObjDict.TryGetValue(galaxyId, out var existingGalaxy))
            {
                existingGalaxy.UpdateData();
            }
            else if (Model.TryGetGalaxyLocationDataById(galaxyId, out var location))
            {
                AddGalaxyData(
                    new ReprisalMapGalaxyData(location, ReprisalGalaxyCategory.Instance?.Get(galaxyId)?.galaxyScale ?? 0));
                QueueCreation(galaxyId);
            }
        }
    }
}
