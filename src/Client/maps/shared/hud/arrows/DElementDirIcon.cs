using System.Numerics;
using FleetEngine;
using Orv.Config;

namespace FleetClient;

/// <summary>Arrow to a planet outside the screen that has rare resources left.</summary>
public sealed class DElementDirIcon : UIFollow3DInsideScreenItemBase
{
    private readonly DungeonPlanet m_dungeonPlant;
    private readonly int entityId;
    private readonly DungeonElement m_config;
    private readonly FollowPicture icon;
    private readonly ButtonCus? click;

    public DElementDirIcon(SceneObject go, DungeonPlanet planet, DungeonElement config) : base(go)
    {
        (m_dungeonPlant, entityId, m_config) = (planet, planet.m_entityId, config);
        var widgets = go.GetComponent<UIReference>();
        SetDirTran(widgets.Need<UiRect>("Diretion"));
        icon = new FollowPicture(widgets.Need<ImageCus>("Icon"));
        icon.Show(GoodsTip.Icon(config));
        widgets.Need<ImageCus>("Quality")?.SwapSpriteByIndex(GoodsTip.Quality(config) - 1);
        widgets.Need<UiRect>("VFX")?.Owner.Active = true;
        click = widgets.Need<ButtonCus>("Click");
        click?.Clicked += OnClick;
        MapEvents.ElementUpdated.Listen(OnElementUpdate);
        OnElementUpdate(entityId);
    }

    public override Vector3 GetTargetVector3() => m_dungeonPlant.Position;

    public override void Destroy()
    {
        MapEvents.ElementUpdated.Listen(OnElementUpdate, isAdd: false);
        click?.Clicked -= OnClick;
        icon.Destroy();
        EngineObject.Destroy(m_rootGo);
    }

    protected override void Inside() => m_rootGo.Active = false;

    protected override void Outside(Vector2 insidePos) => m_rootGo.Active = true;

    private void OnElementUpdate(int updated)
    {
        if (updated == entityId)
        {
            SetGoActive(GoodsTip.CountLeft(m_config, m_dungeonPlant.DungeonMapElement) > 0);
        }
    }

    private void OnClick() => MapDriver.Select(entityId);
}
