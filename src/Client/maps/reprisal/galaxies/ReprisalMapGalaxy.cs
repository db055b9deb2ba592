using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>
/// A galaxy on the Reprisal's big map: three stacked sprites, tilted towards the middle of the map's near edge, and an icon
/// while a reward can be collected.
/// </summary>
public sealed class ReprisalMapGalaxy : MapGalaxy
{
    /// <summary>Distance from the middle, in world units, within which sprites aren't tilted to the side.</summary>
    private const float MiddleHalfWidth = 1050f;
    private const int CommonGalaxy = 1;

    private readonly List<SpriteRenderer> IconArr = [];
    private readonly SceneObject? box;
    private readonly GalaxyPictures pictures;
    private readonly ReprisalGalaxy? config;

    public ReprisalMapGalaxy(SceneObject rootGO, ReprisalMapGalaxyData galaxyData, GalaxyPictures pictures)
        : base(rootGO, galaxyData.m_entityId)
    {
        (m_galaxyData, this.pictures) = (galaxyData, pictures);
        config = ReprisalGalaxyCategory.Instance?.Get(galaxyData.m_galaxyId);
        if (rootGO.GetComponent<UIReference>() is { } widgets)
        {
            Hide(widgets, "thumbIcon");
            Hide(widgets, "Outline");
            box = widgets.GetSceneObject("Box");
            StackIcons(widgets);
        }

        UpdateData();
    }

    public ReprisalMapGalaxyData m_galaxyData { get; }

    private static ReprisalBigMapDataMgr Model => ReprisalBigMapDataMgr.Instance;

    public override void UpdateData() => SetGalaxyGray(Model.IsGalaxyNeedOpenPerform(m_entityId) || !m_galaxyData.IsUnlock());

    private static void Hide(UIReference widgets, string name) =>
        widgets.GetSceneObject(name)?.GetComponent<SpriteRenderer>()?.Enabled = false;

    /// <summary>
    /// Chooses the icon. Bosses show their own icon from the start, other galaxies only once they are reachable.
    /// </summary>
    private void SetGalaxyGray(bool isGray)
    {
        var isCommon = config?.galaxyType == CommonGalaxy;
        var isClean = isCommon ? !isGray && m_galaxyData.IsPass() : Model.IsGalaxyBossPass(m_entityId);
        var icon = isClean ? config?.iconClean : isCommon && isGray ? "IconReprisal_Normal_Lock" : config?.icon;
        box?.Active = isClean && m_galaxyData.IsGetReward();
        if (pictures.Get(icon) is { } picture)
        {
            IconArr.ForEach(one => one.Sprite = picture);
        }
    }

    private void StackIcons(UIReference widgets)
    {
        var step = LeanTo(m_galaxyData.m_position) * widgets.GetFloatByName("step");
        for (var i = 0; i < 3 && widgets.GetSceneObject($"Icon{i}") is { } icon; i++)
        {
            if (i > 0)
            {
                icon.Transform.LocalPosition = step * i;
            }

            if (icon.GetComponent<SpriteRenderer>() is { } renderer)
            {
                IconArr.Add(renderer);
            }
        }
    }

    private static Vector3 LeanTo(Vector3 position) => MathF.Abs(position.X) <= MiddleHalfWidth
        ? -Vector3.UnitZ
        : Maths.Normalize(new Vector3(-position.X, 0f, -ReprisalDefine.ReprisalMapHalfHeight - position.Z));
}
