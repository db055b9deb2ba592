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
    private const float CenterHalfWidth = 1050f;
    private const int CommonGalaxyType = 1;

    private readonly List<SpriteRenderer> IconArr = [];
    private readonly SceneObject? rewardBox;
    private readonly GalaxySpriteCache sprites;
    private readonly ReprisalGalaxy? config;

    public ReprisalMapGalaxy(SceneObject rootGO, ReprisalMapGalaxyData galaxyData, GalaxySpriteCache sprites)
        : base(rootGO, galaxyData.m_entityId)
    {
        (m_galaxyData, this.sprites) = (galaxyData, sprites);
        config = ReprisalGalaxyCategory.Instance?.Get(galaxyData.m_galaxyId);
        if (rootGO.GetComponent<UIReference>() is { } widgets)
        {
            Hide(widgets, "thumbIcon");
            Hide(widgets, "Outline");
            rewardBox = widgets.GetSceneObject("Box");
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
        var isCommon = config?.galaxyType == CommonGalaxyType;
        var isCleared = isCommon ? !isGray && m_galaxyData.IsPass() : Model.IsGalaxyBossPass(m_entityId);
        var icon = isCleared ? config?.iconClean : isCommon && isGray ? "IconReprisal_Normal_Lock" : config?.icon;
        rewardBox?.Active = isCleared && m_galaxyData.IsGetReward();
        if (sprites.Get(icon) is { } sprite)
        {
            IconArr.ForEach(image => image.Sprite = sprite);
        }
    }

    private void StackIcons(UIReference widgets)
    {
        var iconOffset = GetTiltDirection(m_galaxyData.m_position) * widgets.GetFloatByName("step");
        for (var i = 0; i < 3 && widgets.GetSceneObject($"Icon{i}") is { } icon; i++)
        {
            if (i > 0)
            {
                icon.Transform.LocalPosition = iconOffset * i;
            }

            if (icon.GetComponent<SpriteRenderer>() is { } renderer)
            {
                IconArr.Add(renderer);
            }
        }
    }

    private static Vector3 GetTiltDirection(Vector3 position) => MathF.Abs(position.X) <= CenterHalfWidth
        ? -Vector3.UnitZ
        : Maths.Normalize(new Vector3(-position.X, 0f, -ReprisalDefine.ReprisalMapHalfHeight - position.Z));
}
